/*
 * Joins the concrete surface with the painted marks; MarksMap and MarksPlace both come from
 * FloorMarks, since the marks land under the cars only if they agree.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Garage;

internal static class GarageFloor
{
    public static Finish Finish { get; } = new("floor", new Material("Floor", "RoomFloor")
        .Set("Color", new Vector4(0.215f, 0.212f, 0.208f, 1)).Set("ColorMap", SurfacePictures.Concrete).Set("Span", 3.4f)
        .Set("MarksMap", FloorMarks.Picture).Set("MarksPlace", FloorMarks.Place).Switch("FLOOR"));
}
