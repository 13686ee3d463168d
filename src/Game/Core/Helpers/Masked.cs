using System.Runtime.CompilerServices;

namespace Duneshift.Game.Core.Helpers;

/// <summary>A four-byte number that is masked in memory, so that simple memory editors don't find the score.</summary>
public readonly struct Masked<T> where T : unmanaged
{
    /// <summary>Negative, because the bits of a score that equals the key would be 0.</summary>
    private static readonly int m_Key = Random.Shared.Next() | int.MinValue;

    private readonly int m_Bits;

    private Masked(T value) => m_Bits = Unsafe.BitCast<T, int>(value) ^ m_Key;

    // The default value was never masked, but must be read as 0.
    public static implicit operator T(Masked<T> masked) =>
        masked.m_Bits == 0 ? default : Unsafe.BitCast<int, T>(masked.m_Bits ^ m_Key);

    public static implicit operator Masked<T>(T value) => new(value);
}
