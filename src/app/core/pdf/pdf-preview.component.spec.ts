import { TestBed } from '@angular/core/testing';
import { PdfPreviewComponent } from './pdf-preview.component';

describe('the PDF preview', () => {
  const vivas = new Set<string>();
  beforeEach(() => {
    vivas.clear();
    let ultima = 0;
    URL.createObjectURL = (archivo: Blob) => {
      const direccion = `blob:${++ultima}/${archivo.type}`;
      vivas.add(direccion);
      return direccion;
    };
    URL.revokeObjectURL = (direccion) => void vivas.delete(direccion);
  });

  it('shows the last document as a PDF, whatever type it came with, and holds no other', async () => {
    const vista = TestBed.createComponent(PdfPreviewComponent);
    const pagina = vista.nativeElement as HTMLElement;
    const pon = async (entradas: { blob?: Blob | null; cargando?: boolean }) => {
      for (const [nombre, valor] of Object.entries(entradas)) vista.componentRef.setInput(nombre, valor);
      await vista.whenStable();
    };

    await pon({});
    expect(pagina.textContent).toContain('Sin documento para mostrar');
    await pon({ cargando: true });
    expect(pagina.textContent).toContain('Generando vista previa…');
    expect(pagina.textContent).not.toContain('Sin documento para mostrar');

    await pon({ blob: new Blob(['uno'], { type: 'text/html' }), cargando: false });
    await pon({ blob: new Blob(['dos']) });
    expect([...vivas]).toEqual(['blob:2/application/pdf']);
    expect(pagina.querySelector('iframe')?.src).toBe('blob:2/application/pdf');

    await pon({ blob: null });
    expect(vivas.size).toBe(0);
    expect(pagina.querySelector('iframe, button')).toBeNull();
  });
});
