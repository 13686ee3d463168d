using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.State;

/// <summary>Forms of stored values that are readable in the file.</summary>
internal static class Plain
{
    public static StoredForm<int> Number(int otherwise = 0) => new(
        text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : otherwise,
        number => number.ToString(CultureInfo.InvariantCulture));

    public static StoredForm<bool> Flag(bool otherwise = false) =>
        Number(otherwise ? 1 : 0).As(number => number > 0, flag => flag ? 1 : 0);

    public static StoredForm<T> Choice<T>(T otherwise) where T : struct, Enum =>
        Number(Unsafe.BitCast<T, int>(otherwise)).AsChoice(otherwise);

    public static StoredForm<string> Text(string otherwise = "") => new(text => text.Length == 0 ? otherwise : text, text => text);

    /// <summary>A record as JSON, or the default if it can't be read.</summary>
    public static StoredForm<T> Record<T>(Func<T> otherwise) where T : class => new(
        text => text.Length > 0 && Utility.JsonConvertTryDeserializeObject<T>(text, out var record) ? record : otherwise(),
        record => JsonSerializer.Serialize(record, PackJson.Options));

    /// <summary>Reads a number as a choice, or the default if this version of the game doesn't have it.</summary>
    public static StoredForm<T> AsChoice<T>(this StoredForm<int> form, T otherwise) where T : struct, Enum => form.As(
        number => Unsafe.BitCast<int, T>(number) is var choice && Enum.IsDefined(choice) ? choice : otherwise, Unsafe.BitCast<T, int>);

    /// <summary>Uses the same text for another type.</summary>
    public static StoredForm<T> As<TStored, T>(this StoredForm<TStored> form, Func<TStored, T> read, Func<T, TStored> write) =>
        new(text => read(form.Read(text)), value => form.Write(write(value)));
}
