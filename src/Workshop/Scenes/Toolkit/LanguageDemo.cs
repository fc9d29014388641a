/*
 * Shows a title, a shape, a sticker, a mark and an arrow that change with the language, above a
 * row of buttons that choose it. Build first provides the textures and meshes under names ending
 * in the language, then adds the switchers, and fills the tables of those that work with objects
 * or places. The pictures and meshes are made here in memory by Write, MakePixel and MakeShape.
 */
using System.Numerics;
using Game;
using SkiaSharp;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.DebugConsole;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Legacy;

namespace Workshop;

/// <summary>Everything that can follow the language, and a button for each.</summary>
public static class LanguageDemo
{
    /// <summary>
    /// Five buttons from -420 in steps of 210 end at 420, so the row is centred on 0.
    /// </summary>
    private const float ButtonStep = 210, ButtonsLeft = -420, Bottom = -470;
    private static readonly Vector2 TitleSize = new(460, 120), ButtonSize = new(180, 90);

    /// <summary>The last one has no title of its own and shows the one for all.</summary>
    private static readonly (QuentaAppUILang Language, string Greeting, string Sticker, int Corners)[] Languages =
    [
        (QuentaAppUILang.en, "Hello", "crown", 3), (QuentaAppUILang.de, "Hallo", "diamond", 4), (QuentaAppUILang.fr, "Bonjour", "donut", 5),
        (QuentaAppUILang.es, "Hola", "flower", 6), (QuentaAppUILang.tr, "", "heart", 8),
    ];

    public static void Build()
    {
        var home = new SceneObject("Languages").Transform;
        Resources.Provide("UI/Textures/Title_uni", Write("· · ·", TitleSize));
        foreach (var (language, greeting, _, corners) in Languages)
        {
            // An empty greeting provides no title for that language, which leaves it only the one
            // under the name with uni. Each language has a shape.
            if (greeting != "") Resources.Provide($"UI/Textures/Title_{language}", Write(greeting, TitleSize));
            Resources.Provide($"UI/Meshes/Shape_{language}_mesh", MakeShape(corners));
        }
        // A single pixel is enough for plain colour at any size, so the shapes and the marks share
        // it.
        var ink = MakePixel(new Color(0.17f, 0.71f, 0.79f));
        Resources.Provide("UI/Textures/Shape_uni", ink);

        ToolkitScene.AddSheet("Title", home, new Vector3(-420, -290, 0), TitleSize, Texture2D.White).AddComponent<TextureLangSwitcher>();
        ToolkitScene.AddSheet("Shape", home, new Vector3(0, -290, 0), new Vector2(100), Texture2D.White).AddComponent<MeshLangSwitcher>();

        var (stickers, marks, arrow) = (new SceneObject("Stickers", home), new SceneObject("Marks", home), WindowLayout.Load("chosen-mark").Build("Arrow", home));
        // They stay switched off while the loop fills their switchers' tables, and are switched on
        // at the end with an entry for every button.
        foreach (var made in new[] { stickers, marks, arrow }) made.SetActive(false);
        var (shown, marked, placed) = (stickers.AddComponent<ObjectLangSwitcher>(), marks.AddComponent<RendererLangSwitcher>(), arrow.AddComponent<PositionLangSwitcher>());
        (shown.langObjects, marked.activateRendererCurrLang) = ([], []);
        for (var i = 0; i < Languages.Length; i++)
        {
            var (language, _, sticker, _) = Languages[i];
            var place = new Vector3(ButtonsLeft + i * ButtonStep, Bottom, 0);
            var button = ToolkitScene.AddSheet(language.ToString(), home, place, ButtonSize, Write(language.ToString(), ButtonSize));
            button.AddComponent<BoxCollider2D>().Size = ButtonSize;
            button.AddComponent<SelectLangButton>().lang = language;
            shown.langObjects[language] = WindowLayout.Load("sticker-" + sticker).Build(sticker, stickers.Transform);
            // The marks' parent stays at the origin of home, so a button's place holds here too.
            // The button reaches 45 below its middle and the mark begins at 56, which leaves a gap
            // of 11.
            marked.activateRendererCurrLang[language] = ToolkitScene.AddSheet("Mark", marks.Transform, place + new Vector3(0, -60, 0), new Vector2(ButtonSize.X, 8), ink);
            placed.localPositions[language] = place + new Vector3(0, 70, -10);
        }
        // For a language without a button, as the sticker.
        placed.localPositions[QuentaAppUILang.none] = placed.localPositions[AppSettings.instance.UI.DefaultLang];
        stickers.Transform.LocalPosition = new Vector3(420, -290, 0);
        foreach (var made in new[] { stickers, marks, arrow }) made.SetActive(true);
    }

    /// <summary>
    /// Draws one centred line on a transparent ground. Letters and baseline follow the height: 120
    /// gives a font of 84 with its baseline 88.8 from the top. The width is not looked at, so a
    /// text too long for it is cut off at both sides.
    /// </summary>
    public static Texture2D Write(string text, Vector2 size)
    {
        using var picture = new SKBitmap((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        using var font = new SKFont(SKTypeface.FromFamilyName(Fonts.MainFamily, SKFontStyle.Bold), size.Y * 0.7f);
        using var paint = new SKPaint { Color = new SKColor(0x2A, 0x2C, 0x48), IsAntialias = true };
        canvas.Clear();
        canvas.DrawText(text, size.X / 2, size.Y * 0.74f, SKTextAlign.Center, font, paint);
        canvas.Flush();
        var texture = new Texture2D(picture.Width, picture.Height);
        // The pixels must be copied before the bitmap is disposed of at the end of the method.
        picture.CopyTo(texture);
        return texture;
    }

    private static Texture2D MakePixel(Color color)
    {
        var pixel = new Texture2D(1, 1);
        pixel.SetPixel(0, 0, color);
        pixel.Apply();
        return pixel;
    }

    /// <summary>
    /// Sets the corners on a circle of radius 70, clockwise from the top, and fills them as a fan
    /// around corner 0: four corners give the triangles 0, 1, 2 and 0, 2, 3. It takes at least
    /// three corners to fill anything. The texture's coordinates are the same points moved from
    /// -1..1 to 0..1, so the top corner has (0.5, 1).
    /// </summary>
    private static Mesh MakeShape(int corners)
    {
        var points = Enumerable.Range(0, corners).Select(i => new Vector2(MathF.Sin(i * MathF.Tau / corners), MathF.Cos(i * MathF.Tau / corners))).ToArray();
        return new Mesh
        {
            Vertices = [.. points.Select(static p => new Vector3(p * 70, 0))],
            Uv0 = [.. points.Select(static p => (p + Vector2.One) / 2)],
            Triangles = [.. Enumerable.Range(1, corners - 2).SelectMany(static i => new[] { 0, i, i + 1 })],
        };
    }
}
