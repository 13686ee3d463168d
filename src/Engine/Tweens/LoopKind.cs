namespace Duneshift.Engine.Tweens;

public enum LoopKind
{
    /// <summary>Every round starts from the beginning.</summary>
    Restart,

    /// <summary>Every second round runs backwards.</summary>
    Yoyo,
}
