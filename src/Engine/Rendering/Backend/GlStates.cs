using Silk.NET.OpenGL;

namespace Vuro.Engine;

/// <summary>How colours reach the target; changes only what differs from the drawing before.</summary>
internal sealed class GlStates(GL gl)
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
            gl.Disable(EnableCap.Blend);
            return;
        }
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(Factor(pass.Source), Factor(pass.Destination));
        gl.BlendEquation(pass.Operation == BlendOperation.Minimum ? BlendEquationModeEXT.Min : BlendEquationModeEXT.FuncAdd);
    }

    private void UseStencil(StencilUse wanted)
    {
        if (stencil == wanted) return;
        stencil = wanted;
        if (wanted == StencilUse.None)
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        gl.StencilMask(1);
        gl.StencilFunc(wanted == StencilUse.Toggle ? StencilFunction.Always : StencilFunction.Equal, 1, 1);
        var change = wanted == StencilUse.Toggle ? StencilOp.Invert : StencilOp.Zero;
        gl.StencilOp(StencilOp.Keep, change, change);
    }

    private static BlendingFactor Factor(BlendFactor factor) => factor switch
    {
        BlendFactor.Zero => BlendingFactor.Zero,
        BlendFactor.One => BlendingFactor.One,
        BlendFactor.SourceAlpha => BlendingFactor.SrcAlpha,
        BlendFactor.OneMinusSourceAlpha => BlendingFactor.OneMinusSrcAlpha,
        BlendFactor.ConstantAlpha => BlendingFactor.ConstantAlpha,
        _ => BlendingFactor.OneMinusConstantAlpha,
    };
}
