namespace Duneshift.Engine.Interface;

/// <summary>Something that is on or off. It has no looks of its own: its children show the state.</summary>
public class Toggle : Pressable
{
    /// <summary>Raised with the new state, whoever changed it.</summary>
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

    /// <summary>Forgets all who listen to <see cref="Changed"/>.</summary>
    public void RemoveListeners() => Changed = null;

    protected override void OnUsed() => IsOn = !IsOn;
}
