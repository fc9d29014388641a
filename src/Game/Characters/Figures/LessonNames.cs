namespace Game;

/// <summary>What lessons call the parts of a figure.</summary>
public static class LessonNames
{
    /// <summary>The whole animal or item.</summary>
    public const string Figure = "figure";

    /// <summary>Eyes, nose and mouth, where there is a group of that name.</summary>
    public const string Face = "face";

    /// <summary>All that can be painted.</summary>
    public const string AllParts = "all parts";

    /// <summary>The parts that are painted at one time.</summary>
    public static string Step(object number) => $"step {number}";
}
