/** Keys of the SAT catalogue of products and services that shops and workshops use: key|description|also called. */
const CLAVES = `
01010101|No existe en el catálogo|
26121600|Cables eléctricos y accesorios|Alambre THW, cable uso rudo
27111503|Cuchillos de diversas aplicaciones|Navajas para uso general
27111506|Cizallas|
27111507|Cortadores de metal|Cúter, cutter
27111508|Sierras|Serrucho
27111511|Cortadores de alambres|Pinzas de cortar alambre
27111512|Cortadores de pernos|Pinzas cortadoras de pernos
27111514|Cortadores de vidrio|
27111515|Taladro de mano|
27111537|Broca para madera|
27111543|Broca de mampostería|Broca para concreto
27111552|Segueta|Arco de segueta
27111559|Sierra para metales|
27111561|Caja de ingletear|Caja de mitre
27111601|Mazas de hierro|Mazos, marros
27111602|Martillos|
27111616|Martillo de bola|
27111617|Martillo de caucho|Mazo de hule
27111618|Martillo de garra|Martillo de uña
27111622|Martillo de carpintería|
27111701|Destornilladores|Desarmadores
27111705|Llaves de tuercas de boca cerrada|Llave de estrías
27111707|Llaves ajustables|Llave perico
27111710|Llaves allen|Llaves hexagonales
27111711|Trinquetes|Matraca
27111713|Llaves de combinación|Llave mixta
27111728|Juego de destornilladores|Juego de desarmadores
27111729|Juego de llaves|
27111749|Llave de tubo o stillson|
27111750|Pinza de presión|
27111801|Cintas métricas|Flexómetro
27111803|Escuadras|
27111804|Plomadas|
27111901|Cortafríos|Cincel
27111903|Cepillos de carpintero|
27111905|Esmeriladoras|
27111907|Cepillos de alambre|
27111909|Espátulas|
27111911|Formones|
27111918|Lija manual|
27111919|Lima bastarda|
27112001|Machetes|
27112002|Azadones|
27112003|Rastrillos|
27112004|Palas|
27112005|Hachas|
27112007|Tijeras de podar|
27112014|Cortadora de pasto|
27112027|Escoba de jardín|
27112029|Regadera de jardín|
27112151|Alicates pelacables|Pinzas pelacables
27112201|Palustres|Cuchara de albañil
27112202|Palustres o llanas de madera|Llana
27112222|Cortador de baldosas|Cortador de azulejos
27112304|Líneas de marcar con tiza|Tiralíneas
27112401|Pistolas de grapas|Engrapadora
27112507|Varilla patecabra|Barreta pata de cabra
27112601|Espátulas para enmasillar|
27112602|Herramientas de calafateado|Pistola para silicón
27112702|Pulidoras eléctricas|
27112703|Taladradoras eléctricas|Taladro, rotomartillo
27112704|Amoladora eléctricas|Esmeril angular
27112705|Martillos de demolición|
27112708|Lijadoras eléctricas|
27112709|Sierras eléctricas|
27112717|Pistolas de calor|
27112734|Sierra de vaivén|Caladora
27112746|Sierra de cadena|Motosierra
27112748|Sierra ingleteadora|
27112749|Pulidora de ángulo|
27112802|Hojas de sierra|Discos cortadores
30111601|Cemento|Cemento gris, cemento blanco
30111604|Cal apagada|Cal hidratada
30111700|Yesos|
30111801|Agregado natural|Arena, grava
30111903|Lámina de malla de alambre|Armex
30131502|Bloques de concreto|Blocks de concreto
30131603|Ladrillos de concreto|Tabicón, tabique
30131607|Ladrillo de arcilla|Tabique rojo
30131704|Losas o baldosas de cerámica|Piso, azulejo
30141503|Aislamiento de espuma|
30151505|Membranas para techos|Impermeabilizante prefabricado
30151514|Tejas metálicas|Lámina
31152202|Cable de acero semiduro|Alambre recocido
31152209|Alambre de hierro|Alambre galvanizado
31161500|Tornillos|
31161503|Clavo-tornillo|Pija
31161504|Tornillos de máquina|
31161506|Tornillos para lámina metálica|
31161508|Tornillos de rosca para madera|
31161509|Tornillos para drywall|Tornillo para tablaroca
31161520|Tornillo de cabeza hexagonal|
31161600|Pernos|
31161607|Pernos de expansión|Taquete expansivo
31161618|Varilla roscada|
31161700|Tuercas|
31161727|Tuercas hexagonales|
31161800|Arandelas|Rondanas
31161807|Arandelas planas|Rondanas planas
31162000|Clavos|
31162004|Clavos de mampostería|Clavos para concreto
31162101|Anclajes de concreto|
31162103|Anclajes de pared|Taquete
31162201|Remaches ciegos|Remache pop
31162300|Ferretería de montaje|
31162402|Cerraduras|Chapas
31162403|Goznes o bisagras|
31162404|Grapas|
31162407|Pestillo|Cerrojo, pasador
31162414|Abrazadera|
31162501|Soportes para estanterías|Ménsula
31162600|Ganchos|
31162701|Ruedas para muebles|Rodajas
31162800|Ferretería en general|
31162801|Chapas o pomos|Jaladeras
31171500|Rodamientos|Baleros
31191501|Papeles abrasivos|Papel de lija
31191506|Discos abrasivos|Disco de corte, disco de desbaste
31191511|Virutas de acero|Fibra de acero
31201501|Cinta de ductos|Cinta gris
31201502|Cinta aislante eléctrica|Cinta de aislar
31201503|Cinta de enmascarar|Masking
31201505|Cinta doble faz|
31201512|Cinta transparente|Diurex
31201514|Cinta de sellado de hilo de poli tetrafluoretileno (ptfe)|Cinta de teflón
31201517|Cinta para empaquetar|Cinta canela
31201610|Pegamentos|
31201617|Cementos disolventes|Cemento para PVC
31201619|Adhesivo instantáneo|
31201623|Adhesivo de contacto|
31201632|Adhesivo de silicona|Silicón
31211500|Pinturas y tapa poros|
31211501|Pinturas de esmalte|
31211502|Pinturas de agua|Pintura vinílica
31211507|Pinturas en aerosol|
31211508|Pinturas acrílicas|
31211518|Pintura antióxido|Primario anticorrosivo
31211704|Sellantes|Selladores
31211707|Barnices|
31211803|Diluyentes para pinturas y barnices|Thinner
31211904|Brochas|
31211906|Rodillos de pintar|
31211908|Pistolas de pintar|
31211909|Bandejas de pintura|Charola
39101600|Lámparas y bombillas|Focos
39101605|Lámparas fluorescentes|
39101803|Base de lámpara|Socket para foco
39111501|Artefactos fluorescentes|
39111505|Iluminación empotrada|
39111521|Plafones|
39111610|Linternas|
39111611|Reflectores|
39121101|Centros de carga|
39121303|Cajas eléctricas|Chalupa
39121402|Enchufes eléctricos|Clavija
39121406|Receptáculos eléctricos|Contacto
39121440|Cable de extensión eléctrica|Extensión eléctrica
39121523|Temporizadores|
39131714|Canaletas para cables|
39131719|Tubería metálica eléctrica emt|Tubo conduit
40101502|Extractores de aire|
40101604|Ventiladores|
40101825|Calentadores de agua para uso doméstico|Boiler
40141600|Válvulas|Llaves de paso
40141607|Válvulas de bola|Llave de esfera
40141610|Válvulas de flotación|Flotador para tinaco
40141613|Válvulas de compuerta|
40151601|Compresores de aire|
40161502|Filtros de agua|
40171511|Tubo de cobre para uso comercial|
40171517|Tubo pvc para uso comercial|
40171518|Tubo cpvc para uso comercial|
40172408|Tapa de tubo de plástico pvc|Tapón de PVC
40172508|Conector de tubo de plástico pvc|
40172608|Acoples de tubos de plástico pvc|Cople de PVC
40172612|Acoples de tubos de cobre|Cople de cobre
40172808|Codos para tubos de plástico pvc|Codo de PVC
40172812|Codos para tubos de cobre|Codo de cobre
46171501|Candados|
46181504|Guantes de protección|Guantes de carnaza, guantes de nitrilo
46181701|Cascos|Casco de seguridad
46181802|Lentes de seguridad|Goggles
72101500|Servicios de apoyo para la construcción|Instalación, reparación
78101800|Transporte de carga por carretera|Flete
`;

export const CLAVES_PROD_SERV = CLAVES.trim()
  .split('\n')
  .map((linea) => {
    const [clave = '', descripcion = '', similares = ''] = linea.split('|');
    return { clave, descripcion, similares };
  });
