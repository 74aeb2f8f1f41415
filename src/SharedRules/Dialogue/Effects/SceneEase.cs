namespace Velmorin.SharedRules;

/// <summary>The curves that a scene can name. The rules know no engine; its <c>Ease</c> has the same names and codes.</summary>
public enum SceneEase : sbyte
{
    Custom = -1, Default, Linear,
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
}
