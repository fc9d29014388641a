namespace Vuro.Engine;

/// <summary>The lines of a script that came with a scene object. They do nothing until somebody who knows the language has looked at them.</summary>
public sealed class ScriptText : Component
{
    [Stored] public string Text { get; internal set; } = "";
}
