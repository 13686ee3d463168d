namespace Duneshift.Engine.Interface;

/// <summary>Something that can be switched on and off. It draws nothing itself: its children show the state.</summary>
public class Toggle : Pressable
{
    /// <summary>Raised with the new state, no matter what has changed it.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Touch();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Removes all listeners of <see cref="Changed"/>.</summary>
    public void RemoveListeners() => Changed = null;

    protected override void OnUsed() => IsOn = !IsOn;
}
