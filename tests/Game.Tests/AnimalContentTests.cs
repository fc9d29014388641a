namespace Game.Tests;

/// <summary>Reads all that makes the animals move, and names what is missing.</summary>
public sealed class AnimalContentTests : EngineTest
{
    private static readonly Dictionary<string, string> ClipsByTouch = new()
    {
        ["Head"] = "head", ["Body"] = "body", ["Tail"] = "tail",
        ["ArmLeft"] = "left-arm", ["ArmRight"] = "right-arm", ["LegLeft"] = "left-foot", ["LegRight"] = "right-foot",
    };

    private static readonly string[] Faces = ["eyes-open", "eyes-closed", "mouth-happy", "mouth-open"];

    private readonly AnimatorController controller;
    private readonly IReadOnlyList<CharacterSheet> animals;
    private readonly SortedSet<string> missing = [];

    public AnimalContentTests()
    {
        controller = Resources.Load<AnimatorController>("Animation/controllers/character")!;
        animals = Resources.LoadAll<CharacterSheet>("Characters");
    }

    private IEnumerable<AnimatorState> States => controller.States.SelectMany(s => s.States.Prepend(s));

    [Fact]
    public void No_animal_lacks_a_clip_a_part_or_a_sound()
    {
        foreach (var tag in new[] { "Start", "Run", "Default" })
            if (!States.Any(s => s.Tag == tag)) missing.Add($"controllers/character: a state with the tag '{tag}'");
        var partsOfAll = new HashSet<string>();
        foreach (var animal in animals)
        {
            var character = CharacterBuilder.Build(animal);
            partsOfAll.UnionWith(NamesBelow(character.Object));
            CheckAnimal(animal.Character.ToString(), character.Animator.Object);
        }
        foreach (var clip in Resources.LoadAll<AnimationClip>("Animation").Concat(Resources.LoadAll<AnimationClip>("Animation/acts")))
        {
            CheckParts(clip.Name, clip, partsOfAll);
            foreach (var animal in animals) CheckSounds(clip.Name, clip, animal.Character.ToString());
        }
        Assert.True(missing.Count == 0, "Missing:\n" + string.Join('\n', missing));
        Assert.Empty(Logged);
    }

    private void CheckAnimal(string animal, SceneObject figure)
    {
        var folder = animal.ToLowerInvariant();
        var parts = NamesBelow(figure);
        missing.UnionWith(Faces.Except(parts).Select(f => $"{folder}: the face '{f}'"));
        foreach (var touched in figure.GetComponentsInChildren<FigurePart>().Where(p => p.Touch != "").ToLookup(p => p.Touch, p => p.Object.Name))
            if (!ClipsByTouch.TryGetValue(touched.Key, out var answer) || ChoiceOf(folder, answer)?.Parts.Any(p => touched.Contains(p.Part)) != true)
                missing.Add($"{folder}: a clip that moves the {string.Join(" or ", touched)} when it is touched");
        foreach (var clip in Resources.LoadAll<AnimationClip>("Animation/" + folder))
        {
            CheckParts($"{folder}/{clip.Name}", clip, parts);
            CheckSounds($"{folder}/{clip.Name}", clip, animal);
        }
    }

    private void CheckParts(string place, AnimationClip clip, HashSet<string> parts) =>
        missing.UnionWith(clip.Parts.SelectMany(p => p.Part.Split('/')).Where(p => p != "" && !parts.Contains(p)).Select(p => $"{place}: the part '{p}'"));

    private void CheckSounds(string place, AnimationClip clip, string animal)
    {
        foreach (var call in clip.Events.Where(e => e.Function is "Hear" or "Say"))
        {
            var sound = call.Function == "Say" ? animal + call.Text : call.Text;
            if (Resources.Load<AudioClip>("Sounds/" + sound) == null) missing.Add($"{place}: the sound '{sound}'");
        }
    }

    private static AnimationClip? ChoiceOf(string folder, string clip) =>
        Resources.Load<AnimationClip>($"Animation/{folder}/{clip}") ?? Resources.Load<AnimationClip>("Animation/" + clip);

    private static HashSet<string> NamesBelow(SceneObject root) =>
        [.. root.GetComponentsInChildren<Transform>(includeInactive: true).Select(t => t.Object.Name)];

    /// <summary>Loops run on without a jump, and all else leads back to where it began, but for waking up, which begins asleep.</summary>
    [Fact]
    public void Every_clip_ends_as_it_begins()
    {
        var jumps = new SortedSet<string>();
        foreach (var folder in animals.Select(a => a.Character.ToString().ToLowerInvariant()))
            foreach (var shared in States.Where(s => s.Name != "Wake up").Select(s => s.Clip).OfType<AnimationClip>())
            {
                var figure = Figure.Build($"{folder}/{folder}");
                var clip = ChoiceOf(folder, shared.Name)!;
                var player = figure.Object.AddComponent<ClipAnimation>();
                var state = player.AddClip(clip, clip.Name);
                player.Play(clip.Name);
                var begin = PoseAt(0);
                var end = PoseAt(clip.Length - 0.0005f);
                foreach (var part in begin.Keys.Union(end.Keys))
                    if (!begin.TryGetValue(part, out var first) || !end.TryGetValue(part, out var last) || Vector3.Distance(first, last) > 8)
                        jumps.Add($"{folder}, {clip.Name}: {part}");
                EngineObject.Destroy(figure.Object);

                // What shows, and a point off each pivot, which also tells how a part is turned and stretched.
                Dictionary<string, Vector3> PoseAt(float time)
                {
                    state.Time = time;
                    player.Sample();
                    return figure.Object.GetComponentsInChildren<Renderer>().Select(r => r.Transform.Parent!).Distinct()
                        .ToDictionary(t => t.Object.Name, t => Vector3.Transform(new Vector3(100, 100, 0), t.LocalToWorld));
                }
            }
        Assert.True(jumps.Count == 0, "These jump:\n" + string.Join('\n', jumps));
    }
}
