using Duneshift.Engine.Hosting;
using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>A text on the canvas, for programs that check the layout of a screen automatically.</summary>
/// <param name="Writer">The element that draws it.</param>
/// <param name="Text">The text without its tags.</param>
/// <param name="Lines">The number of lines.</param>
/// <param name="Area">The area of the text on the canvas, with y down.</param>
/// <param name="Room">The part of the canvas that is visible there after all clipping.</param>
/// <param name="Size">The font size within its element. It is smaller than intended if there wasn't enough space.</param>
/// <param name="IsCutShort">True if it was too long and ends with an ellipsis.</param>
/// <param name="TearsWord">True if a word had to be split.</param>
public readonly record struct WrittenText(
    Element Writer, string Text, int Lines, Area Area, Area Room, float Size, bool IsCutShort, bool TearsWord)
{
    /// <summary>Finds all visible texts, from back to front.</summary>
    public static IReadOnlyList<WrittenText> ReadAll()
    {
        var all = new List<WrittenText>();
        Element writer = null!;
        var painter = new Painter
        {
            Wrote = (text, place, room) =>
            {
                if (text.Width <= 0) return;
                var toCanvas = new Matrix3x2(place.ScaleX, place.SkewY, place.SkewX, place.ScaleY, place.TransX, place.TransY);
                all.Add(new WrittenText(
                    writer, text.Text, text.LineCount, new Area(text.Left, 0, text.Width, text.Height).Under(toCanvas),
                    new Area(room.Left, room.Top, room.Width, room.Height),
                    text.Size * MathF.Sqrt(toCanvas.GetDeterminant() / writer.Seen.ToCanvas.GetDeterminant()), text.IsCutShort,
                    text.TearsWord));
            },
        };
        using var recorder = new SKPictureRecorder();
        using var canvas = recorder.BeginRecording(SKRect.Create(Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit));
        foreach (var element in Stage.Elements)
        {
            if (!element.Draws || element.Seen.Alpha < 0.1f) continue;
            writer = element;
            StagePainter.Draw(element, painter, canvas);
        }

        return all;
    }
}
