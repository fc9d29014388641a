namespace Vuro.Engine;

/// <summary>What a colour is multiplied with before the new one and the one already there are put together.</summary>
internal enum BlendFactor { Zero, One, SourceAlpha, OneMinusSourceAlpha, ConstantAlpha, OneMinusConstantAlpha }

internal enum BlendOperation { Add, Minimum }

internal enum StencilUse
{
    None,

    /// <summary>Turns the mark of every pixel over that a triangle covers: marked is then what is covered an odd number of times.</summary>
    Toggle,

    /// <summary>Draws only where the mark is set, and clears it.</summary>
    Toggled,
}

[Flags]
internal enum ColorMask { None = 0, R = 1, G = 2, B = 4, A = 8, All = 15 }

/// <summary>One way over the triangles: its two programs and how their colours reach the target.</summary>
internal sealed class ShaderPass
{
    public BlendFactor Source = BlendFactor.One, Destination = BlendFactor.OneMinusSourceAlpha;
    public BlendOperation Operation = BlendOperation.Add;
    public StencilUse Stencil = StencilUse.None;
    public ColorMask Mask = ColorMask.All;

    /// <summary>Empty for the standard stage, which hands on the first texture coordinate and the tint.</summary>
    public string Vertex = "";

    public string Fragment = "";

    /// <summary>The compiled programs, one for each combination of keywords in use.</summary>
    public readonly Dictionary<int, GlProgram?> Programs = [];
}
