namespace Duneshift.Game.Core.Helpers;

/// <summary>A value that notifies its listeners whenever it is set.</summary>
public sealed class ReactiveProperty<T>
{
    private T m_Value;

    public ReactiveProperty(T value) => m_Value = value;

    private event Action? OnValue;

    public T Value
    {
        get => m_Value;
        set
        {
            m_Value = value;
            OnValue?.Invoke();
        }
    }

    public static implicit operator T(ReactiveProperty<T> property) => property.Value;

    public static implicit operator ReactiveProperty<T>(T value) => new(value);

    /// <summary>Also calls the listener at once.</summary>
    public void Subscribe(Action action)
    {
        OnValue += action;
        action();
    }

    public void Unsubscribe(Action action) => OnValue -= action;
}
