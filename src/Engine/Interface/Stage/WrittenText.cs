using Duneshift.Engine.Hosting;
using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>A text as it stands on the canvas, for programs that judge a screen without looking at it.</summary>
/// <param name="Writer">The element that draws it.</param>
/// <param name="Text">What is read.</param>
/// <param name="Lines">How many lines it takes.</param>
/// <param name="Area">These lines on the canvas, y down.</param>
/// <param name="Room">What the canvas and all that clips leave to be seen there.</param>
/// <param name="Size">How large the type is, as its element counts: texts that found too little room are smaller than they should be.</param>
/// <param name="IsCutShort">It ends with an ellipsis.</param>
/// <param name="TearsWord">A word goes on in the next line.</param>
public readonly record struct WrittenText(
    Element Writer, string Text, int Lines, Area Area, Area Room, float Size, bool IsCutShort, bool TearsWord)
{
    /// <summary>All texts that are seen now, from back to front.</summary>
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
