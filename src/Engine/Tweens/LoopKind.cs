namespace Duneshift.Engine.Tweens;

public enum LoopKind
{
    /// <summary>Every round begins at the start.</summary>
    Restart,

    /// <summary>Every second round runs backwards.</summary>
    Yoyo,
}
