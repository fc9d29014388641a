namespace Vuro.Engine;

/// <summary>
/// A scene object with all below it as people write it, for bundles. It can show, move and be touched, and nothing more: what
/// comes from outside brings no behaviour of its own.
/// </summary>
internal sealed class ObjectFile
{
    private const int MostObjects = 500, MostLetters = 2000;

    public string Name = "";

    /// <summary>From the object above it.</summary>
    public float X, Y, Z;

    /// <summary>Degrees, against the clock.</summary>
    public float Turn;

    public float Scale = 1;

    /// <summary>A drawing of the same bundle, whose parts come below this object.</summary>
    public string Picture = "";

    /// <summary>Words in a box of this size; they shrink until they fit.</summary>
    public string Text = "";

    public float TextSize = 50, Width, Height;
    public Color TextColor = Color.Black;

    /// <summary>Takes touches in a box of this size.</summary>
    public bool IsTouched;

    /// <summary>Clips of the same bundle, to be played by their names.</summary>
    public string[] Clips = [];

    /// <summary>Lines for a <see cref="ScriptText"/>.</summary>
    public string[] Script = [];

    public ObjectFile[] Objects = [];

    /// <exception cref="InvalidDataException">It holds what nobody would draw.</exception>
    public static ObjectFile Read(string json)
    {
        var file = JsonRecords.Read<ObjectFile>(json) ?? throw new InvalidDataException("It is empty.");
        file.CheckCount(new Dictionary<string, EngineObject?>());
        if (file.CountLetters() > MostLetters) throw new InvalidDataException($"It holds more than {MostLetters} letters.");
        if (!file.IsFinite()) throw new InvalidDataException("It has places or sizes that are no numbers.");
        return file;
    }

    /// <param name="assets">Those of its drawings that are read already; their parts and layers count, too.</param>
    /// <exception cref="InvalidDataException">To build and to draw it would stop the game.</exception>
    public void CheckCount(IReadOnlyDictionary<string, EngineObject?> assets)
    {
        if (Count(assets) > MostObjects) throw new InvalidDataException($"It holds more than {MostObjects} objects.");
    }

    /// <summary>The names of all drawings and clips in it, each as often as it occurs.</summary>
    public IEnumerable<(string Name, Type Type)> Needs()
    {
        if (Picture != "") yield return (Picture, typeof(VectorPicture));
        foreach (var clip in Clips) yield return (clip, typeof(AnimationClip));
        foreach (var need in Objects.SelectMany(o => o.Needs())) yield return need;
    }

    /// <param name="assets">Those that it needs, by name; what is missing is left out.</param>
    public SceneObject Build(IReadOnlyDictionary<string, EngineObject?> assets, Transform? parent = null)
    {
        using var hold = Scenes.HoldWakes();
        var target = new SceneObject(Name, parent);
        target.Transform.LocalPosition = new Vector3(X, Y, Z);
        target.Transform.LocalEulerAngles = new Vector3(0, 0, Turn);
        target.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        (assets.GetValueOrDefault(Picture) as VectorPicture)?.Build(Picture, target.Transform);
        if (Text != "") AddText(target);
        if (IsTouched) target.AddComponent<BoxCollider2D>().Size = new Vector2(Width, Height);
        if (Clips.Length > 0) AddClips(target, assets);
        if (Script.Length > 0) target.AddComponent<ScriptText>().Text = string.Join('\n', Script);
        foreach (var below in Objects) below.Build(assets, target.Transform);
        return target;
    }

    private void AddText(SceneObject target)
    {
        var label = target.AddComponent<Label>();
        label.RectTransform.Size = new Vector2(Width, Height);
        (label.Text, label.Color, label.AutoSize, label.LargestSize) = (Text, TextColor, true, TextSize);
    }

    private void AddClips(SceneObject target, IReadOnlyDictionary<string, EngineObject?> assets)
    {
        var player = target.AddComponent<ClipAnimation>();
        player.PlayAutomatically = false;
        foreach (var name in Clips)
        {
            if (assets.GetValueOrDefault(name) is not AnimationClip clip) continue;
            clip.Events = [];
            foreach (var part in clip.Parts) part.Fields = [];
            player.AddClip(clip, name);
        }
    }

    private long Count(IReadOnlyDictionary<string, EngineObject?> assets) =>
        1 + ((assets.GetValueOrDefault(Picture) as VectorPicture)?.Parts.Sum(static p => 1L + p.Layers.Count) ?? 0) + Objects.Sum(o => o.Count(assets));

    private int CountLetters() => Text.Length + Objects.Sum(o => o.CountLetters());

    private bool IsFinite() => float.IsFinite(X + Y + Z + Turn + Scale + TextSize + Width + Height) && Array.TrueForAll(Objects, o => o.IsFinite());
}

/// <summary>The lines of a script that came with a scene object. They do nothing until somebody who knows the language has looked at them.</summary>
public sealed class ScriptText : Component
{
    [Stored] public string Text { get; internal set; } = "";
}
