using static Vuro.Drawing.Zuna.Analytics.Gameplay;

namespace Game;

/// <content>The tools of a drawing.</content>
public static partial class AnalyticsManager
{
    public static partial class Gameplay
    {
        private static InstrumentData instrumentData = new();
        private static PaintableObject? paintableObject;
        private static ChooseModePresenter.Mode savedInstrumentMode;
        private static BrushType savedBrushType;
        private static bool isSubscribedToDraw;

        /// <summary>Reports which tools the child has painted with.</summary>
        public static void SendInstrument()
        {
            if (gameMode != GameMode.Draw) return;
            StopListening();
            var (name, category) = NameAndCategory();
            Send(PrefNames.Analytics.Instrument,
                ("name", name), ("category", category),
                ("pencil", Text(instrumentData.Pencil)), ("feltPen", Text(instrumentData.FeltPen)), ("fill", Text(instrumentData.Fill)),
                ("roller", string.Join(',', instrumentData.Roller.Values.Select(Text))),
                ("sticker", string.Join(',', instrumentData.Sticker.Values.Select(Text))),
                ("arrow", $"{NextArrowClickCount}_{PreviousArrowClickCount}"), ("eraser", Text(instrumentData.Eraser)));
        }

        /// <summary>A tool was chosen. It counts as used once the child paints with it.</summary>
        public static void RegisterInstrument(ChooseModePresenter.Mode instrumentMode, BrushType brushType)
        {
            savedInstrumentMode = instrumentMode;
            savedBrushType = brushType;
            isSubscribedToDraw = true;
            Listen();
        }

        private static void PaintingStartedHandler(PaintableObject paintable)
        {
            // Each step begins with this, so what ended before was not the whole drawing.
            isDrawingEnded = false;
            paintableObject = paintable;
            if (isSubscribedToDraw) Listen();
        }

        private static void DetailPainted(PaintableObject paintable) => paintedDetails++;

        private static void Listen()
        {
            if (paintableObject.IsAlive() && paintableObject.Manager is { } manager)
                manager.SubscribeToDraw(savedInstrumentMode == ChooseModePresenter.Mode.Filling, paintableObject, SaveInstrumentHandler);
        }

        private static void StopListening()
        {
            if (paintableObject.IsAlive()) paintableObject.Manager?.UnsubscribeFromDraw();
        }

        private static void SaveInstrumentHandler()
        {
            StopListening();
            isSubscribedToDraw = false;
            switch (savedInstrumentMode)
            {
                case ChooseModePresenter.Mode.Sticker: instrumentData.Sticker[savedBrushType] = true; break;
                case ChooseModePresenter.Mode.Pencil: instrumentData.Pencil = true; break;
                case ChooseModePresenter.Mode.Marker: instrumentData.FeltPen = true; break;
                case ChooseModePresenter.Mode.Filling: instrumentData.Fill = true; break;
                case ChooseModePresenter.Mode.Patterns: instrumentData.Roller[savedBrushType] = true; break;
                case ChooseModePresenter.Mode.Eraser: instrumentData.Eraser = true; break;
            }
        }

        private static string Text(bool value) => value ? "true" : "false";
    }
}

/// <summary>The tools with which the child has painted in a session.</summary>
public sealed class InstrumentData
{
    public bool Pencil { get; set; }
    public bool FeltPen { get; set; }
    public bool Fill { get; set; }
    public bool Eraser { get; set; }

    /// <summary>Patterns, in the order in which they are reported.</summary>
    public OrderedDictionary<BrushType, bool> Roller { get; } = NotUsed(
        BrushType.PatternDots, BrushType.PatternHearts, BrushType.PatternLine, BrushType.PatternStars,
        BrushType.PatternDonut, BrushType.PatternWave, BrushType.PatternClouds);

    public OrderedDictionary<BrushType, bool> Sticker { get; } = NotUsed(
        BrushType.StickerCrown, BrushType.StickerCherry, BrushType.StickerDiamond, BrushType.StickerBant,
        BrushType.StickerHeart, BrushType.StickerFlower, BrushType.StickerDonut);

    private static OrderedDictionary<BrushType, bool> NotUsed(params BrushType[] brushes) => new(brushes.Select(static b => KeyValuePair.Create(b, false)));
}
