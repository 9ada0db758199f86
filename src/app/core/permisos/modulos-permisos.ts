/** One permission that can be granted to a collaborator. */
export interface Permiso {
  id: string;
  label: string;
  desc: string;
  icon: string;
  /** Listed, but it cannot be granted yet. */
  proximamente?: true;
}

export interface ModuloPermisos {
  id: string;
  label: string;
  icon: string;
  color: string;
  bg: string;
  permisos: Permiso[];
}

const modulo = (id: string, label: string, icon: string, color: string, bg: string) => ({
  id,
  label,
  icon,
  color,
  bg,
});

/** One permission a line: id | icon | label | description. */
const permisos = (tabla: string): Permiso[] =>
  tabla
    .trim()
    .split('\n')
    .map((fila) => {
      const [id = '', icon = '', label = '', desc = '', proximamente] = fila
        .split('|')
        .map((celda) => celda.trim());
      return { id, label, desc, icon, ...(proximamente && { proximamente: true as const }) };
    });

/** Every permission by module, in the order in which screens list them. Ids are shared with the server. */
export const CATALOGO_PERMISOS: ModuloPermisos[] = [
  {
    ...modulo('ventas', 'Ventas', 'point_of_sale', '#4482c9', '#dceefa'),
    permisos: permisos(`
      ventas.ver | visibility | Ver ventas | Consultar las ventas y su detalle
      ventas.crear | add_shopping_cart | Crear venta | Registrar nuevas transacciones de venta
      ventas.descuento | percent | Aplicar descuentos | Dar descuentos en las líneas de una venta
      ventas.cancelar | cancel | Cancelar venta | Cancelar ventas ya registradas
      ventas.confirmar | check_circle | Confirmar venta | Confirmar borradores y descontar existencias
      ventas.pagar | payments | Cobrar venta | Registrar el pago de una venta
      ventas.devolver | assignment_return | Devolver venta | Registrar devoluciones de productos vendidos
      ventas.credito | credit_card | Vender a crédito | Elegir crédito como forma de pago de una venta`),
  },
  {
    ...modulo('cotizaciones', 'Cotizaciones', 'request_quote', '#6d28d9', '#f1e9fd'),
    permisos: permisos(`
      cot.ver | visibility | Ver cotizaciones | Consultar las cotizaciones y su detalle
      cot.crear | note_add | Crear cotización | Preparar cotizaciones para tus clientes
      cot.editar | edit | Editar cotización | Cambiar cotizaciones que siguen en borrador
      cot.descuento | percent | Aplicar descuentos | Dar descuentos en las líneas de una cotización
      cot.enviar | send | Enviar cotización | Enviar la cotización por correo al cliente
      cot.compartir | share | Compartir cotización | Compartir el enlace público de la cotización
      cot.convertir | point_of_sale | Convertir en venta | Convertir una cotización aceptada en venta
      cot.cancelar | cancel | Cancelar cotización | Cancelar cotizaciones que ya no proceden
      cot.credito | credit_card | Cotizar a crédito | Elegir crédito como forma de pago al cotizar
      catalogo.cotizaciones.ver | storefront | Ver cotizaciones del catálogo | Atender las solicitudes del catálogo en línea`),
  },
  {
    ...modulo('inventario', 'Inventario', 'inventory_2', '#059669', '#d1fae5'),
    permisos: permisos(`
      inv.ver | visibility | Ver inventario | Consultar inventarios, productos y existencias
      inv.crear | add_box | Crear inventario | Abrir nuevos inventarios en una sucursal
      inv.editar | edit | Editar inventario | Cambiar los datos de un inventario
      inv.eliminar | delete | Eliminar inventario | Eliminar un inventario con sus productos
      inv.exportar | file_download | Exportar inventario | Descargar los productos en un archivo
      inv.producto.crear | add_circle | Agregar productos | Dar de alta productos o importarlos de Excel
      inv.producto.editar | edit_note | Editar productos | Cambiar datos, precios y existencias
      inv.producto.eliminar | delete_outline | Eliminar productos | Quitar productos del inventario
      inv.producto.movimientos.ver | swap_vert | Ver movimientos | Consultar entradas y salidas de un producto
      inv.producto.ventas.ver | trending_up | Ver ventas del producto | Consultar las ventas de un producto
      inv.producto.clasificacion.ver | label | Ver clasificación | Consultar la clasificación ABC de un producto
      inv.producto.documentos.ver | folder | Ver documentos | Consultar los documentos de un producto
      inv.producto.imagen.subir | add_photo_alternate | Subir imágenes | Agregar o cambiar las fotos de un producto
      inv.producto.documento.subir | upload_file | Subir documentos | Adjuntar documentos a un producto
      inv.producto.clientes.ver | people | Ver clientes del producto | Consultar quién compra un producto
      inv.producto.proveedores.ver | local_shipping | Ver proveedores del producto | Consultar quién surte un producto
      inv.producto.mercadolibre.ver | storefront | Ver Mercado Libre | Consultar la publicación de un producto
      inv.producto.mercadolibre.editar | edit | Editar en Mercado Libre | Cambiar la publicación de un producto
      inv.producto.mercadolibre.publicar | publish | Publicar en Mercado Libre | Publicar o pausar productos en Mercado Libre
      inv.producto.lotes.ver | event_note | Ver lotes | Consultar los lotes y sus caducidades
      inv.producto.lotes.gestionar | playlist_add_check | Gestionar lotes | Registrar, corregir y dar de baja lotes
      inv.categorias | category | Gestionar categorías | Crear y ordenar las categorías de productos
      inv.campos | view_column | Configurar campos | Definir los campos de cada inventario
      inv.abc.ver | leaderboard | Ver análisis ABC | Consultar qué productos pesan más en la venta
      inv.abc.gestionar | tune | Configurar análisis ABC | Cambiar los criterios del análisis ABC
      inv.ventas.ver | insights | Ver ventas del inventario | Consultar las ventas por inventario
      inv.costos.ver | paid | Ver costos | Consultar costos y márgenes de los productos
      inv.publicar | public | Publicar en línea | Mostrar el inventario en el catálogo en línea
      catalogo.funnel.configurar | filter_alt | Configurar venta del catálogo | Definir cómo compra el cliente en el catálogo
      catalogo.diseno.editar | palette | Diseñar el catálogo | Cambiar las secciones y el aspecto del catálogo`),
  },
  {
    ...modulo('traspasos', 'Traspasos', 'swap_horiz', '#0891b2', '#cffafe'),
    permisos: permisos(`
      traspaso.ver | visibility | Ver traspasos | Consultar los traspasos entre inventarios
      traspaso.crear | add | Crear traspaso | Enviar productos a otro inventario
      traspaso.confirmar | check_circle | Confirmar traspaso | Recibir los productos de un traspaso
      traspaso.cancelar | cancel | Cancelar traspaso | Cancelar traspasos que no se han recibido`),
  },
  {
    ...modulo('caja', 'Caja', 'account_balance_wallet', '#d97706', '#fef3c7'),
    permisos: permisos(`
      caja.abrir | lock_open | Abrir caja | Iniciar un turno con su fondo inicial
      caja.cerrar | lock | Cerrar caja | Contar el efectivo y cerrar el turno
      caja.retiro | money_off | Retirar efectivo | Registrar retiros durante el turno
      caja.ver | visibility | Ver caja | Consultar turnos y movimientos de caja
      caja.diferencia.ver | difference | Ver diferencias | Consultar sobrantes y faltantes de los cierres`),
  },
  {
    ...modulo('proyectos', 'Proyectos', 'dashboard', '#db2777', '#fce7f3'),
    permisos: permisos(`
      proy.ver | visibility | Ver proyectos | Consultar el tablero y los proyectos
      proy.crear | add | Crear proyecto | Abrir nuevos proyectos
      proy.editar | edit | Editar proyecto | Cambiar los datos de un proyecto
      proy.mover_etapa | low_priority | Mover de etapa | Pasar proyectos de una etapa a otra
      proy.etapas.gestionar | view_kanban | Gestionar etapas | Crear, ordenar y quitar etapas del tablero
      proy.archivar | archive | Archivar proyecto | Guardar proyectos que ya terminaron
      proy.tareas.crear | add_task | Crear tareas | Agregar tareas a un proyecto
      proy.tareas.editar | edit_note | Editar tareas | Cambiar las tareas de un proyecto
      proy.tareas.completar | task_alt | Completar tareas | Marcar como hechas las tareas de un proyecto
      proy.bitacora.comentar | comment | Comentar en la bitácora | Escribir en la actividad de un proyecto
      proy.vincular_venta | link | Vincular ventas | Relacionar ventas con un proyecto
      proy.vincular_oc | add_link | Vincular órdenes de compra | Relacionar compras con un proyecto
      proy.finanzas.ver | account_balance | Ver finanzas | Consultar ingresos, gastos y utilidad del proyecto
      proy.archivos.ver | attach_file | Ver archivos | Consultar los archivos de un proyecto`),
  },
  {
    ...modulo('calendario', 'Calendario', 'calendar_month', '#0284c7', '#e0f2fe'),
    permisos: permisos(`
      calendario.ver | visibility | Ver calendario | Ver el calendario propio: tareas asignadas, reuniones y citas donde participo
      calendario.ver_todos | groups | Ver calendario de todos | Ver el calendario de cualquier usuario del tenant
      calendario.tarea.crear | add_task | Crear tareas | Agregar tareas al calendario
      calendario.tarea.editar | edit_note | Editar tareas | Cambiar las tareas del calendario
      calendario.tarea.completar | task_alt | Completar tareas | Marcar como hechas las tareas del calendario
      calendario.reunion.crear | group_add | Crear reuniones | Convocar reuniones con el equipo
      calendario.reunion.editar | edit | Editar reuniones | Cambiar o cancelar reuniones
      calendario.cita.crear | event_available | Crear citas | Agendar citas con clientes
      calendario.cita.editar | edit_calendar | Editar citas | Cambiar o cancelar citas con clientes
      calendario.vacaciones.ver_saldo | beach_access | Ver saldo de vacaciones | Consultar los días de vacaciones disponibles
      calendario.vacaciones.gestionar | luggage | Gestionar vacaciones | Registrar y aprobar las vacaciones del equipo
      calendario.disponibilidad.gestionar | schedule | Gestionar disponibilidad | Definir los horarios en que se puede agendar`),
  },
  {
    ...modulo('ordenes_compra', 'Órdenes de compra', 'local_shipping', '#c2410c', '#ffedd5'),
    permisos: permisos(`
      oc.ver | visibility | Ver órdenes de compra | Consultar las órdenes de compra y su detalle
      oc.crear | add | Crear orden | Preparar órdenes de compra
      oc.editar | edit | Editar orden | Cambiar órdenes que siguen en borrador
      oc.emitir | send | Emitir orden | Enviar la orden al proveedor
      oc.cancelar | cancel | Cancelar orden | Cancelar órdenes de compra
      oc.recibir | inventory | Recibir | Registrar la mercancía que llega
      oc.vincular_proyecto | link | Vincular a proyecto | Relacionar la orden con un proyecto
      oc.credito | credit_card | Comprar a crédito | Elegir crédito como forma de pago de una orden`),
  },
  {
    ...modulo('clientes', 'Clientes', 'people', '#0891b2', '#cffafe'),
    permisos: permisos(`
      cli.ver | visibility | Ver clientes | Consultar el directorio y el detalle de clientes
      cli.crear | person_add | Crear cliente | Dar de alta nuevos clientes
      cli.editar | edit | Editar cliente | Cambiar los datos de un cliente
      cli.activar | toggle_on | Activar o desactivar cliente | Habilitar o deshabilitar clientes
      cli.portal.gestionar | vpn_key | Gestionar acceso al portal | Dar o quitar el acceso al portal de clientes
      cli.credito.agregar | add_card | Agregar condición de crédito | Dar una condición de crédito a un cliente
      cli.credito.editar | credit_score | Editar condición de crédito | Cambiar el plazo de una condición de crédito
      cli.credito.limite | speed | Cambiar límite de crédito | Fijar cuánto se le puede fiar a un cliente
      cli.credito.eliminar | credit_card_off | Eliminar condición de crédito | Quitar una condición de crédito de un cliente (la condición 'Contado' nunca se puede eliminar)
      cli.direccion.agregar | add_location | Agregar dirección | Registrar direcciones de un cliente
      cli.direccion.predeterminar | where_to_vote | Elegir dirección principal | Marcar la dirección predeterminada de un cliente
      cli.direccion.eliminar | location_off | Eliminar dirección | Quitar direcciones de un cliente
      cli.contacto.agregar | contact_phone | Agregar contacto | Registrar personas de contacto de un cliente
      cli.contacto.predeterminar | how_to_reg | Elegir contacto principal | Marcar el contacto predeterminado de un cliente
      cli.contacto.eliminar | person_remove | Eliminar contacto | Quitar personas de contacto de un cliente
      cli.comentario.agregar | add_comment | Agregar comentario | Escribir notas sobre un cliente
      cli.comentario.eliminar | speaker_notes_off | Eliminar comentario | Quitar notas sobre un cliente
      catalogo.mensajes.ver | chat_bubble_outline | Ver mensajes del catálogo | Atender los mensajes del catálogo en línea`),
  },
  {
    ...modulo('nutricion', 'Pacientes (Nutrición)', 'personal_injury', '#2f7d5c', '#dcf2e6'),
    permisos: permisos(`
      paciente.perfil.ver | visibility | Ver perfil | Consultar el perfil de un paciente
      paciente.perfil.editar | edit | Editar perfil | Cambiar el perfil de un paciente
      paciente.antecedente.ver | history_edu | Ver antecedentes | Consultar los antecedentes de un paciente
      paciente.antecedente.gestionar | post_add | Gestionar antecedentes | Registrar y corregir antecedentes
      paciente.evaluacion.ver | monitor_weight | Ver evaluaciones | Consultar las mediciones de un paciente
      paciente.evaluacion.gestionar | straighten | Gestionar evaluaciones | Registrar y corregir mediciones
      paciente.receta.ver | description | Ver receta | Consultar la receta de un paciente
      paciente.receta.gestionar | edit_note | Generar receta | Calcular y guardar la receta de un paciente
      paciente.dieta.ver | restaurant_menu | Ver dieta | Consultar la dieta de un paciente
      paciente.dieta.gestionar | restaurant | Gestionar dieta | Armar y cambiar la dieta de un paciente
      catalogo.alimentos.consultar | egg_alt | Ver catálogo de alimentos | Buscar alimentos. Se necesita junto con "Generar receta" y "Gestionar dieta"
      catalogo.alimentos.insertar | playlist_add | Guardar en catálogo de alimentos | Agregar alimentos. Se necesita junto con "Generar receta" y "Gestionar dieta"`),
  },
  {
    ...modulo('cuentas_por_cobrar', 'Cuentas por cobrar', 'account_balance_wallet', '#b45309', '#fef3c7'),
    permisos: permisos(`
      cxc.ver | visibility | Ver cuentas por cobrar | Consultar lo que deben los clientes
      cxc.abonar | price_check | Registrar abonos | Recibir pagos de ventas a crédito`),
  },
  {
    ...modulo('proveedores', 'Proveedores', 'local_shipping', '#0d9488', '#ccfbf1'),
    permisos: permisos(`
      prov.ver | visibility | Ver proveedores | Consultar el directorio de proveedores
      prov.crear | add_business | Crear proveedor | Dar de alta nuevos proveedores
      prov.editar | edit | Editar proveedor | Cambiar los datos de un proveedor
      prov.activar | toggle_on | Activar o desactivar proveedor | Habilitar o deshabilitar proveedores`),
  },
  {
    ...modulo('sucursales', 'Sucursales', 'store', '#65a30d', '#ecfccb'),
    permisos: permisos(`
      suc.ver | visibility | Ver sucursales | Consultar las sucursales de la empresa
      suc.crear | add_business | Crear sucursal | Abrir nuevas sucursales
      suc.editar | edit | Editar sucursal | Cambiar los datos de una sucursal
      suc.activar | toggle_on | Activar o desactivar sucursal | Habilitar o deshabilitar sucursales
      suc.asignar_usuarios | group_add | Asignar usuarios | Elegir en qué sucursales trabaja cada usuario`),
  },
  {
    ...modulo('notificaciones', 'Notificaciones', 'notifications', '#0369a1', '#e0f2fe'),
    permisos: permisos(`
      notif.smtp_propio | forward_to_inbox | Usar SMTP propio | Conectar un servidor de correo propio para enviar notificaciones | proximamente
      notif.alertas.bloquear | notifications_paused | Pausar alertas automáticas | Pausar los avisos automáticos de toda la empresa`),
  },
  {
    ...modulo('permisos', 'Permisos', 'shield', '#4338ca', '#e0e7ff'),
    permisos: permisos(`
      perm.ver | visibility | Ver permisos | Consultar los permisos de cada usuario
      perm.catalogos.gestionar | library_add_check | Gestionar grupos de permisos | Crear y cambiar grupos de permisos
      perm.usuarios.asignar | admin_panel_settings | Asignar permisos | Dar o quitar permisos a los colaboradores`),
  },
  {
    ...modulo('empresas', 'Empresas', 'domain', '#64748b', '#f1f5f9'),
    permisos: permisos(`
      empresa.ver | visibility | Ver empresa | Consultar los datos de la empresa
      empresa.editar | edit | Editar empresa | Cambiar los datos, la marca y los módulos`),
  },
  {
    ...modulo('auditoria', 'Auditoría', 'history', '#57534e', '#f5f5f4'),
    permisos: permisos(`
      audit.ver | manage_search | Ver auditoría | Consultar quién hizo qué y cuándo`),
  },
  {
    ...modulo('reportes', 'Reportes', 'bar_chart', '#7c3aed', '#ede9fe'),
    permisos: permisos(`
      rep.ver | visibility | Ver reportes | Entrar a la sección de reportes
      rep.exportar | file_download | Exportar reportes | Descargar los reportes en un archivo
      rep.ventas | point_of_sale | Reporte de ventas | Consultar ventas por periodo, forma de pago y producto
      rep.cierre | lock_clock | Reporte de cierres | Consultar los cierres de caja
      rep.clientes | people | Reporte de clientes | Consultar las compras de cada cliente
      rep.proveedores | local_shipping | Reporte de proveedores | Consultar las compras a cada proveedor
      rep.usuarios | badge | Reporte de usuarios | Consultar las ventas de cada usuario
      rep.inventario | inventory_2 | Reporte de inventario | Consultar existencias y su valor
      rep.cxc | account_balance_wallet | Reporte de cuentas por cobrar | Consultar saldos y vencimientos
      rep.ver_todo | all_inclusive | Ver todos los datos | Ver los reportes completos (todos los usuarios), no solo lo que uno mismo generó. Sin este permiso, Ventas/Abonos/Usuarios se filtran a lo propio, y Cierre/Clientes/Proveedores/CxC/Inventario quedan ocultos.`),
  },
  {
    ...modulo('configuracion', 'Configuración', 'settings', '#64748b', '#f1f5f9'),
    permisos: permisos(`
      config.ver | visibility | Ver configuración | Entrar a la configuración
      config.usuarios | manage_accounts | Gestionar usuarios | Invitar, cambiar y desactivar colaboradores`),
  },
  {
    ...modulo('integraciones', 'Integraciones', 'hub', '#7c3aed', '#ede9fe'),
    permisos: permisos(`
      config.integraciones.ver | visibility | Ver integraciones | Consultar los servicios conectados
      config.integraciones.mercadolibre.ver | storefront | Ver Mercado Libre | Consultar la conexión con Mercado Libre
      config.integraciones.mercadolibre.editar | link | Conectar Mercado Libre | Conectar o desconectar la cuenta de la empresa
      config.integraciones.google.editar | event | Conectar Google Calendar | Conectar o desconectar el calendario de Google
      config.integraciones.apify.ver | travel_explore | Ver Apify | Consultar la conexión con Apify
      config.integraciones.apify.editar | key | Conectar Apify | Guardar o quitar la clave de Apify`),
  },
  {
    ...modulo('tipo_cambio', 'Tipo de cambio', 'currency_exchange', '#0d9488', '#ccfbf1'),
    permisos: permisos(`
      tipocambio.editar | edit | Editar tipo de cambio | Registrar los tipos de cambio del día`),
  },
  {
    ...modulo('catalogos', 'Catálogos', 'category', '#4482c9', '#dceefa'),
    permisos: permisos(`
      catalogos.administrar | category | Administrar catálogos | Crear catálogos propios y sus registros`),
  },
  {
    ...modulo('pagos_catalogo', 'Pagos del catálogo', 'payments', '#0d9488', '#ccfbf1'),
    permisos: permisos(`
      pagos.stripe.configurar | account_balance | Conectar cuenta de cobros | Conectar/gestionar la cuenta de Stripe Connect de la empresa (Nivel 3 del catálogo)
      pagos.pedidos.ver | receipt_long | Ver pedidos | Consultar los pedidos pagados en el catálogo
      pagos.pedidos.gestionar | local_mall | Gestionar pedidos | Preparar, enviar y cancelar pedidos del catálogo`),
  },
  {
    ...modulo('facturacion', 'Facturación', 'request_page', '#dc2626', '#fee2e2'),
    permisos: permisos(`
      fact.ver | visibility | Ver facturas | Consultar y descargar las facturas emitidas
      fact.timbrar | verified | Timbrar facturas | Emitir facturas electrónicas (CFDI)
      fact.cancelar | cancel | Cancelar facturas | Cancelar facturas ante el SAT
      fact.csd.gestionar | workspace_premium | Gestionar certificado | Subir o cambiar el certificado de sello digital`),
  },
  {
    ...modulo('bitacora', 'Bitácora diaria', 'mic', '#9333ea', '#f3e8ff'),
    permisos: permisos(`
      bitacora.crear | mic | Registrar en la bitácora | Dictar o escribir lo que hiciste en el día
      bitacora.ver | visibility | Ver bitácora | Consultar las entradas de la bitácora`),
  },
  {
    ...modulo(
      'inteligencia_negocio',
      'Inteligencia de Negocio',
      'local_fire_department',
      '#eab308',
      '#fef9c3',
    ),
    permisos: permisos(`
      bi.ver | insights | Ver inteligencia de negocio | Consultar tendencias y oportunidades de venta
      bi.prospectar | person_search | Buscar prospectos | Buscar posibles clientes cerca de tu negocio`),
  },
];
