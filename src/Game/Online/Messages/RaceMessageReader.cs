using FlatMessage;
using Google.FlatBuffers;

namespace Duneshift.Game.Online.Messages;

/// <summary>
/// Reads a whole message before any of it is used, so that a damaged one has no effect. The runtime checks every access to the
/// buffer, but not the lengths of lists, with which a peer could make this game allocate any amount of memory.
/// </summary>
internal static class RaceMessageReader
{
    private const int LargestMessage = 16 * 1024;
    private const int MostCars = 256;
    private const int MostFeatures = 64;
    private const int SmallestEntry = 4;

    /// <returns>False for damaged bytes; true without a message for a kind that this version doesn't know.</returns>
    public static bool TryRead(byte[] bytes, out RaceMessage? message)
    {
        message = null;
        if (bytes.Length > LargestMessage) return false;
        try
        {
            message = Read(MessageContainer.GetRootAsMessageContainer(new ByteBuffer(bytes)), bytes.Length);
            return true;
        }
        catch (Exception fault) when (fault is ArgumentException or IndexOutOfRangeException or OverflowException or InvalidDataException)
        {
            return false;
        }
    }

    private static RaceMessage? Read(MessageContainer container, int size) => container.MessageType switch
    {
        Message.Setup => Read(Table<Setup>(container)),
        Message.Info => Read(Table<Info>(container)),
        Message.Traffic => Read(Table<Traffic>(container), size),
        Message.GenericData => Read(Table<GenericData>(container)),
        Message.Intro => Read(Table<Intro>(container), size),
        _ => null,
    };

    private static T Table<T>(MessageContainer container) where T : struct, IFlatbufferObject =>
        container.Message<T>() ?? throw new InvalidDataException("A message without its table");

    private static RaceMessage.Setup Read(Setup setup) =>
        new(setup.StartStage, setup.Vehicle ?? "", setup.VehicleColor ?? "", setup.VehicleCustomization ?? "", setup.GameVersion);

    private static RaceMessage.Info Read(Info info) => new((EnCommand)info.Command, info.Data);

    private static RaceMessage.GenericData Read(GenericData data) => new((GenericDataCommand)data.Number, data.Text ?? "");

    private static RaceMessage.Traffic Read(Traffic traffic, int size)
    {
        var info = new MultiplayerTrafficInfo();
        var count = Length(traffic.VehiclesLength, MostCars, size);
        for (var i = 0; i < count; i++)
        {
            var car = traffic.Vehicles(i)!.Value;
            info.Vehicles.Add(new MultiplayerTrafficVehicle(car.VehicleId, car.VehicleSize, car.LaneIndex, car.Z));
        }

        return new RaceMessage.Traffic(info);
    }

    private static RaceMessage.Intro Read(Intro intro, int size)
    {
        var features = new string[Length(intro.FeaturesLength, MostFeatures, size)];
        for (var i = 0; i < features.Length; i++) features[i] = intro.Features(i) ?? "";
        return new RaceMessage.Intro(intro.GameVersion, features);
    }

    private static int Length(int claimed, int most, int size) =>
        claimed >= 0 && claimed <= Math.Min(most, size / SmallestEntry)
            ? claimed
            : throw new InvalidDataException($"A list of {claimed}");
}
