namespace Vuro.ContentBuilder.Checks;

/// <summary>The program finds a sound by its name alone.</summary>
public sealed class SoundCheck : ContentCheck
{
    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/") && file.Extension == ".wav";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var other = Path.ChangeExtension(file.Path, ".ogg");
        Demand(!all.Contains(other), $"{other} has the same name; only one of them would be heard");
    }
}
