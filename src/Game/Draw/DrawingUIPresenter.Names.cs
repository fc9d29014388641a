using Mode = Game.ChooseModePresenter.Mode;

namespace Game;

/// <content>What belongs to the tools that every child knows, by name.</content>
public sealed partial class DrawingUIPresenter
{
    public ChooseBrushPresenter stickerPanel => (ChooseBrushPresenter)this[Mode.Sticker].Palette!;
    public ChooseColorPresenter pencilPanel => (ChooseColorPresenter)this[Mode.Pencil].Palette!;
    public ChooseColorPresenter markerPanel => (ChooseColorPresenter)this[Mode.Marker].Palette!;
    public ChooseColorPresenter fillingPanel => (ChooseColorPresenter)this[Mode.Filling].Palette!;
    public ChooseBrushPresenter patternsPanel => (ChooseBrushPresenter)this[Mode.Patterns].Palette!;

    public PaintingBrush stickerBrush => this[Mode.Sticker].Brush!;
    public PaintingBrush pencilBrush => this[Mode.Pencil].Brush!;
    public PaintingBrush markerBrush => this[Mode.Marker].Brush!;
    public PaintingBrush patternsBrush => this[Mode.Patterns].Brush!;
    public PaintingBrush eraserBrush => this[Mode.Eraser].Brush!;

    public PaintingStyle stickerStyle => this[Mode.Sticker].Style!;
    public PaintingStyle pencilStyle => this[Mode.Pencil].Style!;
    public PaintingStyle markerStyle => this[Mode.Marker].Style!;
    public PaintingStyle patternsStyle => this[Mode.Patterns].Style!;
    public PaintingStyle eraserStyle => this[Mode.Eraser].Style!;
}
