namespace Vuro.Engine;

/// <summary>A compiled pair of shader stages with the places of its values.</summary>
internal sealed class GlProgram;
