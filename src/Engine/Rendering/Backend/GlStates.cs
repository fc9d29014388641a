namespace Vuro.Engine;

/// <summary>How colours reach the target; changes only what differs from the drawing before.</summary>
internal sealed unsafe class GlStates(GlFunctions gl)
{
    private (BlendFactor, BlendFactor, BlendOperation)? blend;
    private ColorMask mask = ColorMask.All;
    private StencilUse stencil;
    private float constantAlpha;

    /// <param name="alpha">For the factors that name a constant.</param>
    public void Use(ShaderPass pass, float alpha)
    {
        UseMask(pass.Mask);
        UseStencil(pass.Stencil);
        if (blend != (pass.Source, pass.Destination, pass.Operation)) UseBlend(pass);
        if (constantAlpha == alpha) return;
        constantAlpha = alpha;
        gl.BlendColor(0, 0, 0, alpha);
    }

    public void UseMask(ColorMask wanted)
    {
        if (mask == wanted) return;
        mask = wanted;
        gl.ColorMask((wanted & ColorMask.R) != 0, (wanted & ColorMask.G) != 0, (wanted & ColorMask.B) != 0, (wanted & ColorMask.A) != 0);
    }

    private void UseBlend(ShaderPass pass)
    {
        blend = (pass.Source, pass.Destination, pass.Operation);
        if (pass is { Source: BlendFactor.One, Destination: BlendFactor.Zero, Operation: BlendOperation.Add })
        {
            gl.Disable(GlValue.Blend);
            return;
        }
        gl.Enable(GlValue.Blend);
        gl.BlendFunc(Factor(pass.Source), Factor(pass.Destination));
        gl.BlendEquation(pass.Operation == BlendOperation.Minimum ? GlValue.Min : GlValue.FuncAdd);
    }

    private void UseStencil(StencilUse wanted)
    {
        if (stencil == wanted) return;
        stencil = wanted;
        if (wanted == StencilUse.None)
        {
            gl.Disable(GlValue.StencilTest);
            return;
        }
        gl.Enable(GlValue.StencilTest);
        gl.StencilMask(1);
        gl.StencilFunc(wanted == StencilUse.Toggle ? GlValue.Always : GlValue.Equal, 1, 1);
        var change = wanted == StencilUse.Toggle ? GlValue.Invert : GlValue.Zero;
        gl.StencilOp(GlValue.Keep, change, change);
    }

    private static GlValue Factor(BlendFactor factor) => factor switch
    {
        BlendFactor.Zero => GlValue.Zero,
        BlendFactor.One => GlValue.One,
        BlendFactor.SourceAlpha => GlValue.SrcAlpha,
        BlendFactor.OneMinusSourceAlpha => GlValue.OneMinusSrcAlpha,
        BlendFactor.ConstantAlpha => GlValue.ConstantAlpha,
        _ => GlValue.OneMinusConstantAlpha,
    };
}
