/**
 * What the hardware store sells, a line for each family:
 * inventory | picture | category | name | variants | price of the first variant | SAT key | unit
 */
const FAMILIAS = `
herramienta|martillo|Herramienta manual|Martillo de uña|8 oz;12 oz;16 oz;20 oz|129|27111618|Pieza
herramienta|martillo|Herramienta manual|Martillo de bola|12 oz;16 oz;24 oz|149|27111616|Pieza
herramienta|martillo|Herramienta manual|Marro octagonal|2 lb;3 lb;4 lb;6 lb|189|27111601|Pieza
herramienta|martillo|Herramienta manual|Mazo de hule|8 oz;16 oz;24 oz|89|27111617|Pieza
herramienta|destornillador|Herramienta manual|Desarmador plano|1/8 x 3";3/16 x 4";1/4 x 4";1/4 x 6";5/16 x 8"|39|27111701|Pieza
herramienta|destornillador|Herramienta manual|Desarmador de cruz|#0 x 3";#1 x 4";#2 x 4";#2 x 6";#3 x 8"|39|27111701|Pieza
herramienta|destornillador|Herramienta manual|Juego de desarmadores|6 piezas;10 piezas;18 piezas|219|27111728|Conjunto
herramienta|llave|Herramienta manual|Llave ajustable (perico)|6";8";10";12"|169|27111707|Pieza
herramienta|llave|Herramienta manual|Llave combinada|3/8";7/16";1/2";9/16";5/8";3/4"|59|27111713|Pieza
herramienta|llave|Herramienta manual|Llave stillson|10";14";18"|289|27111749|Pieza
herramienta|llave|Herramienta manual|Juego de llaves allen|milimétrico 9 piezas;estándar 13 piezas|119|27111710|Conjunto
herramienta|pinza|Herramienta manual|Pinza de electricista|7";8";9"|159|27111511|Pieza
herramienta|pinza|Herramienta manual|Pinza de punta|5";6";8"|139|27112100|Pieza
herramienta|pinza|Herramienta manual|Pinza de presión|7";10"|149|27111750|Pieza
herramienta|sierra|Herramienta manual|Serrucho profesional|18";20";22"|199|27111508|Pieza
herramienta|sierra|Herramienta manual|Arco para segueta|10" a 12";ajustable reforzado|129|27111552|Pieza
herramienta|flexometro|Medición|Flexómetro contra impactos|3 m;5 m;8 m;10 m|69|27111801|Pieza
herramienta|nivel|Medición|Nivel de aluminio|9";18";24";48"|99|27111800|Pieza
herramienta|taladro|Herramienta eléctrica|Taladro inalámbrico|12 V;18 V;20 V con dos baterías|1290|27112703|Pieza
herramienta|taladro|Herramienta eléctrica|Rotomartillo|1/2" 650 W;1/2" 850 W;SDS Plus 900 W|990|27112703|Pieza
herramienta|disco|Herramienta eléctrica|Esmeriladora angular|4 1/2" 750 W;4 1/2" 900 W;7" 2200 W|849|27112704|Pieza
herramienta|sierra|Herramienta eléctrica|Sierra circular|7 1/4" 1400 W;7 1/4" 1800 W|1590|27112709|Pieza
herramienta|disco|Abrasivos y brocas|Disco de corte para metal|4 1/2";7";9";14"|22|31191506|Pieza
herramienta|disco|Abrasivos y brocas|Disco de diamante|4 1/2" segmentado;4 1/2" continuo;7" segmentado|119|27112802|Pieza
herramienta|lija|Abrasivos y brocas|Lija de agua|grano 80;grano 120;grano 220;grano 400;grano 600|9|31191501|Pieza
herramienta|broca|Abrasivos y brocas|Broca para concreto|3/16";1/4";5/16";3/8";1/2"|19|27111543|Pieza
herramienta|broca|Abrasivos y brocas|Broca para metal|1/8";3/16";1/4";3/8";1/2"|16|27111515|Pieza
herramienta|guantes|Seguridad|Guantes de trabajo|de carnaza;de nitrilo M;de nitrilo L;anticorte|59|46181504|Par
herramienta|casco|Seguridad|Casco de seguridad|blanco;amarillo;azul|129|46181701|Pieza
herramienta|lentes|Seguridad|Lentes de seguridad|claros;oscuros;antiempañantes|39|46181802|Pieza
herramienta|escalera|Escaleras|Escalera de tijera|3 peldaños;5 peldaños;7 peldaños|749|30191500|Pieza
herramienta|linterna|Iluminación|Linterna LED|de bolsillo;recargable;para cabeza|89|39111610|Pieza
tornilleria|tornillo|Tornillería|Pija para madera|#8 x 1";#8 x 1 1/2";#8 x 2";#10 x 2 1/2";#10 x 3"|45|31161508|Caja
tornilleria|tornillo|Tornillería|Tornillo para tablaroca|1";1 1/4";1 5/8";2"|49|31161509|Caja
tornilleria|tornillo|Tornillería|Pija autotaladrante|#8 x 3/4";#10 x 1";#12 x 1 1/2"|59|31161506|Caja
tornilleria|tornillo|Tornillería|Tornillo hexagonal galvanizado|1/4 x 1";1/4 x 2";3/8 x 2";1/2 x 3"|3.5|31161520|Pieza
tornilleria|clavo|Tornillería|Clavo con cabeza|1 1/2";2";2 1/2";3";4"|48|31162000|Kilogramo
tornilleria|clavo|Tornillería|Clavo para concreto|1";1 1/2";2";3"|64|31162004|Kilogramo
tornilleria|taquete|Tornillería|Taquete de plástico|1/4" (100);5/16" (100);3/8" (50)|35|31162103|Bolsa
tornilleria|taquete|Tornillería|Taquete expansivo|1/4";3/8";1/2"|6.5|31161607|Pieza
tornilleria|tuerca|Tornillería|Tuerca hexagonal|1/4" (100);5/16" (100);3/8" (50);1/2" (25)|39|31161727|Bolsa
tornilleria|tuerca|Tornillería|Rondana plana|1/4" (100);5/16" (100);3/8" (50);1/2" (25)|29|31161807|Bolsa
tornilleria|candado|Cerrajería|Candado de latón|30 mm;40 mm;50 mm;60 mm|89|46171501|Pieza
tornilleria|candado|Cerrajería|Candado de gancho largo|40 mm;50 mm|129|46171501|Pieza
tornilleria|chapa|Cerrajería|Cerradura de manija|para recámara;para baño;para entrada|289|31162402|Pieza
tornilleria|chapa|Cerrajería|Cerradura de sobreponer|derecha;izquierda|339|31162402|Pieza
tornilleria|bisagra|Cerrajería|Bisagra cuadrada|2";2 1/2";3";3 1/2"|19|31162403|Pieza
tornilleria|cadena|Cerrajería|Cadena galvanizada|1/8";3/16";1/4"|28|31151600|Metro
pintura|cubeta|Pinturas|Pintura vinílica|blanco 4 L;blanco 19 L;hueso 4 L;hueso 19 L;arena 4 L;azul cielo 4 L;terracota 4 L|349|31211502|Pieza
pintura|cubeta|Pinturas|Esmalte alquidálico|blanco 1 L;negro 1 L;rojo óxido 1 L;blanco 4 L;negro 4 L|169|31211501|Pieza
pintura|cubeta|Pinturas|Impermeabilizante acrílico|3 años 4 L;3 años 19 L;5 años 19 L;7 años 19 L|419|31211704|Pieza
pintura|cubeta|Pinturas|Barniz para madera|natural 1 L;caoba 1 L;nogal 1 L|189|31211707|Pieza
pintura|aerosol|Pinturas|Pintura en aerosol|negro mate;blanco brillante;rojo;azul;aluminio;transparente|69|31211507|Pieza
pintura|brocha|Para pintar|Brocha de cerda|1";2";3";4";5"|24|31211904|Pieza
pintura|rodillo|Para pintar|Rodillo para pintar|liso 9";rugoso 9";mini 4"|69|31211906|Pieza
pintura|pegamento|Para pintar|Thinner estándar|500 ml;1 L;4 L|39|31211803|Pieza
pintura|lija|Para pintar|Lija para madera|grano 60;grano 100;grano 150;grano 220|8|31191501|Pieza
pintura|silicon|Selladores|Silicón|transparente;blanco;negro;para alta temperatura|79|31201632|Pieza
pintura|silicon|Selladores|Sellador acrílico|blanco;gris|49|31211704|Pieza
pintura|pegamento|Selladores|Pegamento blanco|125 g;250 g;500 g;1 kg|29|31201610|Pieza
pintura|pegamento|Selladores|Pegamento de contacto|135 ml;500 ml;1 L|49|31201623|Pieza
pintura|cinta|Cintas|Cinta para enmascarar|1/2";3/4";1";2"|19|31201503|Pieza
pintura|cinta|Cintas|Cinta gris para ductos|10 m;30 m;50 m|59|31201501|Pieza
pintura|escoba|Limpieza|Escoba de plástico|para interior;para exterior;tipo abanico|49|47131604|Pieza
importados|taladro|Importados|Taladro de impacto sin carbones|18 V compacto;18 V industrial;20 V con estuche|129|27112703|Pieza
importados|disco|Importados|Pulidora orbital|5";6";5" con regulador|96|27112702|Pieza
importados|nivel|Importados|Nivel láser|de 2 líneas;de 3 líneas;de 12 líneas|49|41111900|Pieza
importados|sierra|Importados|Sierra caladora|de péndulo 650 W;de péndulo 800 W|84|27112734|Pieza
importados|llave|Importados|Torquímetro|1/4";3/8";1/2"|62|27111715|Pieza
importados|destornillador|Importados|Juego de precisión|24 puntas;64 puntas;115 puntas|18|27111731|Conjunto
importados|flexometro|Importados|Medidor láser de distancia|20 m;40 m;60 m;100 m|29|41111600|Pieza
importados|reflector|Importados|Reflector recargable|20 W;50 W|38|39111611|Pieza
plomeria|tubo|Tubería|Tubo de PVC hidráulico (6 m)|1/2";3/4";1";1 1/2";2"|74|40171517|Tubo
plomeria|tubo|Tubería|Tubo de PVC sanitario (6 m)|2";4";6"|139|40171517|Tubo
plomeria|tubo|Tubería|Tubo de cobre tipo M (6 m)|1/2";3/4";1"|489|40171511|Tubo
plomeria|tubo|Tubería|Tubo de CPVC (3 m)|1/2";3/4"|69|40171518|Tubo
plomeria|codo|Conexiones|Codo de PVC 90°|1/2";3/4";1";2";4"|4.5|40172808|Pieza
plomeria|codo|Conexiones|Codo de cobre 90°|1/2";3/4";1"|12|40172812|Pieza
plomeria|codo|Conexiones|Cople de PVC|1/2";3/4";1";2"|3.5|40172608|Pieza
plomeria|codo|Conexiones|Tapón de PVC|1/2";3/4";1"|3|40172408|Pieza
plomeria|valvula|Llaves y válvulas|Válvula de esfera|1/2";3/4";1";2"|89|40141607|Pieza
plomeria|valvula|Llaves y válvulas|Válvula para tinaco|1/2";3/4"|119|40141610|Pieza
plomeria|grifo|Llaves y válvulas|Llave para jardín|1/2" de latón;1/2" cromada|99|40141600|Pieza
plomeria|grifo|Llaves y válvulas|Mezcladora|para lavabo;para fregadero;monomando|549|30181700|Pieza
plomeria|manguera|Jardín|Manguera reforzada|10 m;15 m;20 m;30 m|199|40142000|Pieza
plomeria|tinaco|Almacenamiento|Tinaco tricapa|450 L;750 L;1100 L|1690|24111810|Pieza
plomeria|cinta|Conexiones|Cinta de teflón|1/2";3/4"|9|31201514|Pieza
plomeria|pegamento|Conexiones|Cemento para PVC|50 ml;145 ml;500 ml|29|31201617|Pieza
plomeria|saco|Construcción|Cemento gris|25 kg;50 kg|139|30111601|Saco
plomeria|saco|Construcción|Mortero y cal|cal hidratada 25 kg;mortero 50 kg;yeso 40 kg|79|30111604|Saco
plomeria|saco|Construcción|Adhesivo para piso|gris 20 kg;blanco 20 kg;para porcelanato 20 kg|119|31201600|Saco
plomeria|block|Construcción|Block de concreto|12 x 20 x 40 cm;15 x 20 x 40 cm|14.5|30131502|Pieza
plomeria|malla|Construcción|Malla ciclónica (20 m)|1.00 m;1.50 m;2.00 m|1290|30152001|Rollo
plomeria|pala|Construcción|Pala|redonda;cuadrada;para carbón|249|27112004|Pieza
plomeria|carretilla|Construcción|Carretilla|4.5 ft³;5.5 ft³ reforzada|1190|24101507|Pieza
plomeria|escoba|Jardín|Escoba metálica para jardín|22 dientes;ajustable|129|27112027|Pieza
electrico|cable|Cable|Cable THW por metro|calibre 14;calibre 12;calibre 10;calibre 8|9.5|26121600|Metro
electrico|cable|Cable|Cable THW (100 m)|calibre 14 negro;calibre 12 negro;calibre 12 rojo;calibre 12 blanco;calibre 10 negro|849|26121600|Rollo
electrico|cable|Cable|Extensión eléctrica|3 m;5 m;8 m;15 m uso rudo|79|39121440|Pieza
electrico|contacto|Contactos y apagadores|Contacto dúplex|blanco;marfil;con USB;con protección GFCI|39|39121406|Pieza
electrico|apagador|Contactos y apagadores|Apagador|sencillo;de tres vías;doble;con placa|29|39121500|Pieza
electrico|contacto|Contactos y apagadores|Placa|1 ventana;2 ventanas;3 ventanas|18|39121302|Pieza
electrico|foco|Iluminación|Foco LED|9 W luz fría;9 W luz cálida;12 W luz fría;15 W luz fría;GU10 5 W|29|39101600|Pieza
electrico|reflector|Iluminación|Reflector LED|10 W;30 W;50 W;100 W|149|39111611|Pieza
electrico|linterna|Iluminación|Lámpara de emergencia|30 LED;60 LED|229|39111709|Pieza
electrico|cinta|Cable|Cinta de aislar|negra 9 m;negra 18 m;de colores (5)|19|31201502|Pieza
electrico|apagador|Tableros|Interruptor termomagnético|1 polo 15 A;1 polo 20 A;1 polo 30 A;2 polos 40 A|109|39121601|Pieza
electrico|contacto|Tableros|Centro de carga|2 circuitos;4 circuitos;8 circuitos|229|39121101|Pieza
`;

/**
 * One row of the table after parsing. Seven of the columns stay text or lists of text, and precio
 * alone becomes a number. The row of Martillo de bola turns into inventario "herramienta", dibujo
 * "martillo", categoria "Herramienta manual", variantes ["12 oz", "16 oz", "24 oz"], precio 149,
 * clave "27111616" and unidad "Pieza". A new column needs a change here, in the destructuring and
 * in the object built from it, since the three are tied together by position.
 */
export interface Familia {
  /**
   * Key of the inventory that the family belongs to, written in lower case without accents
   * ("tornilleria", "plomeria"). Nothing checks it while parsing, so a misspelt key simply becomes
   * one more value. Rows with the same key stand together in the table, and the parsed array keeps
   * that order.
   */
  inventario: string;
  /**
   * Names a picture, not a product: families share it freely. "sierra" serves a handsaw, a hacksaw
   * frame and two power saws, and "codo" also stands for couplings and caps. It therefore can't
   * serve as a key for finding a family.
   */
  dibujo: string;
  /**
   * Display text, with accents and capitals. The same category can occur in more than one
   * inventory: "Iluminación" holds Linterna LED under herramienta and Foco LED under electrico.
   * Grouping by category alone would mix the two, so pair it with inventario.
   */
  categoria: string;
  /**
   * Name without the variant, such as "Flexómetro contra impactos". Parentheses, accents and signs
   * like ° pass through untouched, but a vertical bar would be taken for the end of the column and
   * push the rest of the row one place to the right.
   */
  nombre: string;
  /**
   * Sizes, colours or models in the order written, which matters because precio belongs to the
   * first of them. The list has at least one entry even for an empty column, as splitting an empty
   * text gives one empty text. Inch marks are plain characters here, and spaces around a semicolon
   * would stay in the variant.
   */
  variantes: string[];
  /**
   * Price of variantes[0] alone. For Pinza de electricista 159 is the price of the 7" one, and the
   * row says nothing about the 8" or the 9". Putting a variant in front of the others therefore
   * changes what this number refers to. Fractions are written with a point, as in 3.5 or 14.5.
   */
  precio: number;
  /**
   * Kept as text because it is an identifier and not a quantity. Several families may carry the
   * same one: 27112703 appears on Taladro inalámbrico, Rotomartillo and Taladro de impacto sin
   * carbones, so it does not identify a family.
   */
  clave: string;
  /**
   * What one unit of the price buys. Cable THW por metro costs 9.5 for a Metro of calibre 14,
   * while Cable THW (100 m) costs 849 for a whole Rollo. For goods sold by the Bolsa the count
   * sits in the variant, as in 1/4" (100), so 39 pays for the bag of a hundred nuts and not for a
   * single one.
   */
  unidad: string;
}

/**
 * Built once, when the module is loaded, and the same array is then shared by whoever imports it,
 * so a change made to it in one place shows in the others. The trim matters: the template text
 * begins and ends with a line break, and without it the first and last entries would be blank
 * families priced NaN. Only the two ends are trimmed, so a blank line in the middle of the table
 * would still become such a family.
 */
export const familias: Familia[] = FAMILIAS.trim()
  .split('\n')
  .map((linea) => {
    // Columns are matched by position alone. The defaults step in when a column is missing, not
    // when it is empty, and a ninth column would be dropped without notice. The last three have no
    // default here because each is dealt with in the object below. At this point variantes is
    // still one text with semicolons in it.
    const [inventario = '', dibujo = '', categoria = '', nombre = '', variantes = '', precio, clave, unidad] =
      linea.split('|');
    // No row is rejected. One that stops after its variants gets precio NaN, since
    // Number(undefined) is NaN, with clave "" and unidad "Pieza". A price column that is present
    // but empty gives 0 instead, and an empty unit stays "". For Taquete de plástico the variants
    // split into 1/4" (100), 5/16" (100) and 3/8" (50), and "35" becomes the number 35.
    return {
      inventario,
      dibujo,
      categoria,
      nombre,
      variantes: variantes.split(';'),
      precio: Number(precio),
      clave: clave ?? '',
      unidad: unidad ?? 'Pieza',
    };
  });
