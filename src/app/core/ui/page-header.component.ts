import { Component, booleanAttribute, input } from '@angular/core';
import { IconoComponent } from './icono.component';

/** The title bar of a screen; what stands inside the element are its actions. */
@Component({
  selector: 'app-page-header',
  styleUrl: './page-header.component.css',
  imports: [IconoComponent],
  templateUrl: './page-header.component.html',
})
export class PageHeaderComponent {
  readonly title = input('');
  readonly subtitle = input<string>();
  readonly icon = input<string>();
  /** "primary", "neutral", "amber" or "red"; any other tone has no chip behind the icon. */
  readonly iconBg = input('primary');
  readonly level = input(1);
  readonly withMargin = input(true, { transform: booleanAttribute });
}
