import {
  ApplicationRef,
  Component,
  computed,
  effect,
  inject,
  inputBinding,
  outputBinding,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { Binding } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { OnboardingTourService } from '../../auth/data/onboarding-tour.service';
import { OnboardingTourComponent } from '../../auth/onboarding-tour/onboarding-tour.component';
import { VerificacionPendienteBannerComponent } from '../../auth/verificacion-pendiente/verificacion-pendiente-banner.component';
import { adelantar } from '../http/adelantar';
import { MenuOption } from '../menu/menu-option';
import { MenuComponent } from '../menu/menu.component';
import { MobileMasSheetComponent } from '../menu/mobile-mas-sheet.component';
import { MobileNavComponent } from '../menu/mobile-nav.component';
import { NavigationGuardService } from '../menu/navigation-guard.service';
import { ReporteNavService } from '../menu/reporte-nav.service';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { AuthService } from '../sesion/auth.service';
import { SucursalContextService } from '../sucursal/sucursal-context.service';
import { SucursalPickerComponent } from '../sucursal/sucursal-picker.component';
import { BotonDirective } from '../ui/boton.directive';
import { CapaDirective } from '../ui/capa.directive';
import { IconoComponent } from '../ui/icono.component';
import { VacioComponent } from '../ui/vacio.component';
import { CabeceraComponent } from './cabecera.component';
import { vestirPagina } from './pagina';
import { PantallaComponent } from './pantalla.component';
import { SesionStore } from './sesion.store';
import { VistaStore } from './vista.store';

/** The frame in which a signed-in user works: menus and header round one module screen at a time. */
@Component({
  selector: 'app-home',
  imports: [
    BotonDirective,
    CabeceraComponent,
    CapaDirective,
    IconoComponent,
    MenuComponent,
    MobileMasSheetComponent,
    MobileNavComponent,
    OnboardingTourComponent,
    PantallaComponent,
    SucursalPickerComponent,
    TranslatePipe,
    VacioComponent,
    VerificacionPendienteBannerComponent,
  ],
  providers: [SesionStore, VistaStore],
  templateUrl: './home.component.html',
  host: { class: 'flex h-dvh overflow-hidden bg-fondo', '(window:beforeunload)': 'onBeforeUnload($event)' },
})
export class HomeComponent {
  readonly #router = inject(Router);
  readonly #ruta = inject(ActivatedRoute);
  readonly #nav = inject(ReporteNavService);
  readonly #candado = inject(NavigationGuardService);
  readonly #auth = inject(AuthService);
  readonly #esSuperadmin = inject(MisPermisosService).esSuperadmin;
  readonly #tour = inject(OnboardingTourService);
  protected readonly sesion = inject(SesionStore);
  protected readonly vista = inject(VistaStore);
  protected readonly sucursales = inject(SucursalContextService).sucursales;
  protected readonly view_catalog = MenuOption;

  /** Loaded when it is first to open. */
  protected readonly onboardingTourCmp = viewChild<OnboardingTourComponent>('onboardingTourCmp');
  protected readonly menuVisible = signal(localStorage.getItem('menu_visible') !== '0');
  protected readonly masAbierto = signal(false);

  /** Settings and a patient's record take the whole window: a way back in place of the menus. */
  protected readonly tituloAparte = computed(
    () =>
      ({
        [MenuOption.CONFIGURACION as string]: 'CONFIGURACION.TITLE',
        [MenuOption.PACIENTE_DETALLE]: 'MENU.PATIENT',
      })[this.vista.optionEnable()],
  );

  /** Two screens exist only for whom, or for what, they are about. */
  protected readonly hayPantalla = computed(() => {
    const vista = this.vista.optionEnable();
    if (vista === MenuOption.ERRORES) return this.#esSuperadmin();
    return vista !== MenuOption.PACIENTE_DETALLE || this.#nav.pendingPacienteId() !== null;
  });

  protected readonly enlaces = computed((): Binding[] => {
    const ir = (vista: MenuOption) => () => void this.vista.pedirCambioOpcion(vista);
    switch (this.vista.optionEnable()) {
      case MenuOption.INICIO:
        return [
          outputBinding('irAVentas', ir(MenuOption.VENTAS)),
          outputBinding('irAOrdenCompra', ir(MenuOption.ORDEN_COMPRA)),
          outputBinding('irAProyectos', ir(MenuOption.PROYECTOS)),
          outputBinding('irACotizaciones', ir(MenuOption.COTIZACIONES)),
          outputBinding('irACalendario', ir(MenuOption.CALENDARIO)),
        ];
      case MenuOption.CRM:
        return [outputBinding('volver', () => this.vista.volver())];
      case MenuOption.PACIENTE_DETALLE:
        return [inputBinding('clienteId', this.#nav.pendingPacienteId)];
      default:
        return [];
    }
  });

  constructor() {
    this.sesion.checkSession();
    this.consumirNavegacionExterna();
    effect(() => this.masAbierto.set(this.#tour.abrirMasMobile()));
    effect(() => {
      const tour = this.onboardingTourCmp();
      if (!tour || !this.sesion.tutorialPedido() || !this.sesion.sucursalDecidida()) return;
      untracked(() => tour.abrirDesdeCero());
      this.sesion.tutorialPedido.set(false);
    });
    vestirPagina();
    // What a cashier opens next comes while nothing else is waited for.
    void inject(ApplicationRef)
      .whenStable()
      .then(() => adelantar('ventas'));
  }

  /** The PDF editor works in a tab of its own and leads back to its document through the address. */
  consumirNavegacionExterna(): void {
    const { volverA, id } = this.#ruta.snapshot.queryParams as Partial<Record<string, string>>;
    if (!volverA || !id) return;
    if (volverA === 'cotizacion') this.#nav.irACotizacion(id);
    if (volverA === 'orden-compra') this.#nav.irAOC(id);
    void this.#router.navigate([], { relativeTo: this.#ruta, queryParams: {}, replaceUrl: true });
  }

  toggleMenu(): void {
    this.menuVisible.update((visible) => !visible);
    localStorage.setItem('menu_visible', this.menuVisible() ? '1' : '0');
  }

  cobrarEnCaja(): void {
    this.masAbierto.set(false);
    this.#nav.cobrarEnCaja();
  }

  logout(): void {
    this.#auth.cerrarSesion();
  }

  onBeforeUnload(evento: BeforeUnloadEvent): void {
    if (this.#candado.bloqueado) evento.preventDefault();
  }
}
