namespace Vuro.Engine;

/// <summary>
/// One drawing outside the cameras, as a value: fill in what differs from the defaults and hand it to <see cref="Graphics.Draw"/>.
/// Either <see cref="Vertices"/> or <see cref="Mesh"/> says what is drawn.
/// </summary>
public record struct DrawCall()
{
    /// <summary>Where it goes: the active target unless set, and none is the screen.</summary>
    public RenderTexture? Target { get; set; } = RenderTexture.Active;

    public required Material? Material { get; set; }

    /// <summary>One of the shader's passes; -1 runs all of them in order.</summary>
    public int Pass { get; set; } = -1;

    public VertexBatch? Vertices { get; set; }

    public Mesh? Mesh { get; set; }
    public int SubMesh { get; set; }

    /// <summary>Places the vertices in the units of <see cref="View"/>.</summary>
    public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;

    /// <summary>The rectangle of the drawing's own units that covers the whole target; its pixels unless set.</summary>
    public Rect? View { get; set; }

    /// <summary>Takes the place of the material's main texture.</summary>
    public Texture? MainTexture { get; set; }

    /// <summary>The part of the target that may change, in its pixels; all of it unless set.</summary>
    public Rect? Clip { get; set; }
}
