using System.ComponentModel;
using System.Globalization;
using System.Reflection;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Helpers;

public static class Extensions
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count - 1; n > 0; n--)
        {
            var k = Chance.Range(0, n + 1);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    /// <summary>The index of the smallest value, the first on ties.</summary>
    public static int GetLowestValueIndex(this List<float> list)
    {
        var lowest = 0;
        for (var i = 1; i < list.Count; i++)
            if (list[i] < list[lowest]) lowest = i;
        return lowest;
    }

    /// <summary>The index of the value nearest to the given one, the first on ties.</summary>
    public static int GetNearestValueIndex(this List<float> list, float value)
    {
        var nearest = 0;
        for (var i = 1; i < list.Count; i++)
            if (MathF.Abs(list[i] - value) < MathF.Abs(list[nearest] - value)) nearest = i;
        return nearest;
    }

    /// <summary>To the nearest ten, halves to the even one; nothing below 0.</summary>
    public static float MakeTenTimes(this float value) => value <= 0 ? 0 : MathF.Round(value / 10, MidpointRounding.ToEven) * 10;

    /// <summary>Down to a ten; nothing below 0.</summary>
    public static int MakeTenTimes(this int value) => value <= 0 ? 0 : value / 10 * 10;

    /// <summary>With four decimals.</summary>
    public static string ToString2(this Vector3 vector) =>
        string.Create(CultureInfo.InvariantCulture, $"{vector.X:0.0000} -{vector.Y:0.0000} - {vector.Z:0.0000}");

    public static Tween DoFontSize(this Label label, float endValue, float duration) => Tweening.To(
        label, static text => text.FontSize, static (text, size) => text.FontSize = size, endValue, duration, realTime: true);

    public static Tween DOFillAmount(this ProgressBar bar, float endValue, float duration) => Tweening.To(
        bar, static filled => filled.Value, static (filled, value) => filled.Value = value, Maths.Clamp01(endValue), duration, realTime: true);

    /// <summary>The text that describes an enumeration's member, else its name.</summary>
    public static string DescriptionAttr(this Enum source) =>
        source.GetType().GetField(source.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description
            ?? source.ToString();

    /// <summary>Ignores case. Throws if there is no member of that name.</summary>
    public static T ParseEnum<T>(this string value) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);
}
