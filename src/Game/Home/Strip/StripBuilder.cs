using Vuro.ToolKit.Core.Configuration.Remote;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>Builds the endless strip of animals at the lower edge of the home screen.</summary>
internal static class StripBuilder
{
    /// <summary>From one animal to the next, in pixels of the window.</summary>
    private const float Step = 162;

    private const float DiscSize = 121, PortraitSize = 96, ArrowTouchSize = 96;

    private const int DiscOrder = 1, EndOrder = 3;

    public static LoopSelectionScroll Add(Transform canvas, HomeFrame frame, CharactersLoader animals)
    {
        var edge = frame.AddSheet("Lower edge", canvas, frame.Scale).Transform;
        var sheet = WindowLayout.Add("Bottom", edge, 640, 360, 1280, 720).Transform;
        WindowLayout.AddPicture("Strip", sheet, "strip", 640, 636);
        var area = WindowLayout.Add("Animals", sheet, 640, 636, 1280, 168);
        area.Object.AddComponent<TouchArea>();
        var scroll = area.Object.AddComponent<LoopSelectionScroll>();
        scroll.scrollRect = area.Object.AddComponent<ScrollArea>();
        scroll.scrollLimitsChecker = area.Object.AddComponent<LoopSelectionScrollChecker>();
        scroll.content = AddCentred("Content", area.Transform, -10, 1280, 168);
        scroll.scrollRect.Content = scroll.scrollLimitsChecker.content = scroll.content;
        scroll.horizontalLayoutGroup = scroll.content.Object.AddComponent<RowLayout>();
        scroll.cellWidth = Step * WindowLayout.Pixel;
        scroll.centerCell = WindowLayout.Add("Middle", area.Transform, 640, 94, 0, 0).Transform;
        var order = RemoteConfig.GetString(PrefNames.RS.CharactersOrder, PrefNames.StartScene.GalleryCharactersOrder);
        foreach (var animal in animals.InOrder(order)) scroll.items.Add(AddItem(animal, scroll.content.Transform));
        // An animal that is half a place beyond the outermost one is hidden in a pocket.
        var reach = scroll.items.Count / 2f * Step;
        scroll.scrollLimitsChecker.leftLimitPoint = WindowLayout.Add("Left limit", area.Transform, 640 - reach, 94, 0, 0);
        scroll.scrollLimitsChecker.rightLimitPoint = WindowLayout.Add("Right limit", area.Transform, 640 + reach, 94, 0, 0);

        var ends = WindowLayout.Add("Ends", sheet, 640, 360, 1280, 720);
        ends.Object.AddComponent<Canvas>().SortingOrder = EndOrder;
        var pixel = canvas.Object.GetComponent<Canvas>()!.ScaleFactor * WindowLayout.Pixel * frame.Scale;
        scroll.leftButton = AddEnd("Left end", -1, Screen.SafeArea.XMin / pixel);
        scroll.rightButton = AddEnd("Right end", 1, (Screen.Width - Screen.SafeArea.XMax) / pixel);
        return scroll;

        // It moves in as far as a narrow window or the device cuts it off, and reaches to the window's edge.
        UIButton AddEnd(string name, int side, float cutOff)
        {
            var beyond = frame.Size.X / 2 - 640;
            var shift = MathF.Max(0, cutOff - beyond);
            var end = WindowLayout.AddPicture(name, ends.Transform, "strip-end", 640 + side * (565 - shift), 636);
            end.Transform.LocalScale = new Vector3(-side, 1, 1);
            Stretch(end, (beyond + shift) * WindowLayout.Pixel, side);
            return side < 0 ? AddArrow("button-previous", 66 + shift, 0.92f, ends.Transform) : AddArrow("button-next", 1214 - shift, 0.75f, ends.Transform);
        }
    }

    public static Pagination AddPagination(LoopSelectionScroll scroll, CharactersLoader animals)
    {
        var pagination = scroll.Object.AddComponent<Pagination>();
        (pagination.charactersLoader, pagination.scroll) = (animals, scroll);
        pagination.buttons = [.. scroll.items.Select(i => i.paginationButton)];
        return pagination;
    }

    private static LoopSelectionScrollItem AddItem(CharacterType character, Transform content)
    {
        var place = WindowLayout.Add(character.ToString(), content, 0, 84, Step, 168);
        var item = place.Object.AddComponent<LoopSelectionScrollItem>();
        item.rectTransform = place;
        item.orderedCanvas = place.Object.AddComponent<Canvas>();
        item.orderedCanvas.SortingOrder = DiscOrder;
        WindowLayout.AddPicture("Disc", place.Transform, "disc", Step / 2, 84);
        item.coloredBackground = WindowLayout.AddPicture("Background", place.Transform, "disc-chosen", Step / 2, 73);
        item.coloredBackground.Object.SetActive(false);

        item.buttonHolder = AddCentred("Holder", place.Transform, 0, 0, 0);
        var button = WindowLayout.Add("Button", item.buttonHolder.Transform, 0, 0, PortraitSize, PortraitSize);
        var portrait = button.Object.AddComponent<Picture>();
        var name = character.ToString().ToLowerInvariant();
        (portrait.Art, portrait.TakesPointers) = (Resources.Load<VectorPicture>($"Art/{name}/{name}-portrait"), false);
        button.Object.AddComponent<CircleCollider2D>().Radius = DiscSize / 2 * WindowLayout.Pixel;
        item.paginationButton = button.Object.AddComponent<PaginationButtonBehaviour>();
        item.paginationButton.SetUp(character, place);
        ScreenKit.ActOnRelease(item.paginationButton.widgetSettings);
        return item;
    }

    /// <summary>Lets a picture reach farther to the left (-1) or right.</summary>
    private static void Stretch(Picture picture, float rest, int side)
    {
        // Pixels count in a picture that was not stretched.
        if (rest < WindowLayout.Pixel) return;
        picture.Corners = 130;
        picture.RectTransform.Size += new Vector2(rest, 0);
        picture.RectTransform.AnchoredPosition += new Vector2(rest * side / 2, 0);
    }

    private static RectTransform AddCentred(string name, Transform parent, float y, float width, float height)
    {
        var rect = WindowLayout.Add(name, parent, 0, 0, width, height);
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.AnchoredPosition = new Vector2(0, y) * WindowLayout.Pixel;
        return rect;
    }

    private static UIButton AddArrow(string drawing, float x, float scale, Transform parent)
    {
        var arrow = WindowLayout.Add(drawing, parent, x, 646, ArrowTouchSize, ArrowTouchSize);
        arrow.Object.AddComponent<TouchArea>();
        var thing = WindowLayout.Add("Thing", arrow.Transform, ArrowTouchSize / 2, ArrowTouchSize / 2, 0, 0);
        WindowLayout.AddPicture("Rim", thing.Transform, drawing, 0, 0, scale, "rim");
        WindowLayout.AddPicture("Shadow", thing.Transform, drawing, 0, 0, scale, "shadow");
        var top = WindowLayout.AddPicture("Top", thing.Transform, drawing, 0, 0, scale, "thing");
        arrow.Object.AddComponent<SinkingThing>().thing = top.Transform;
        var button = arrow.Object.AddComponent<UIButton>();
        // While it wobbles it takes no press, and children tap quickly.
        (button.asyncTouch, button.duration, button.cycleCount) = (true, 0.07f, 1);
        return button;
    }
}
