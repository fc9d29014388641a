namespace Vuro.Engine;

/// <summary>How a value goes from its start to its end. The numbers are stored in data.</summary>
public enum Ease
{
    /// <summary>As <see cref="OutQuad"/>, which suits most short moves.</summary>
    Unset, Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,

    /// <summary>There, back and there again; the others of its kind get faster, slower, or both.</summary>
    Flash, InFlash, OutFlash, InOutFlash,

    /// <summary>Is at the end at once.</summary>
    Zero,

    /// <summary>A curve beside the ease says how.</summary>
    Custom,
}
