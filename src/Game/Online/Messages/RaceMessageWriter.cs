/*
 * Turns a race message into the bytes that RaceMessageReader reads on the other side. Write picks
 * the Add method for the message's type; each puts its table into the shared builder and returns
 * the table's offset, which Write wraps in a container together with the kind. The builder is
 * state shared by all these steps, so one Write has to end before the next begins.
 */
using FlatMessage;
using Google.FlatBuffers;

namespace Duneshift.Game.Online.Messages;

/// <summary>Writes race messages, one after the other with the same builder. Each comes as bytes of its own.</summary>
internal sealed class RaceMessageWriter
{
    private readonly FlatBufferBuilder m_Builder = new(1024);

    public byte[] Write(RaceMessage message)
    {
        // Without this the new message would be built on top of the last one's bytes.
        m_Builder.Clear();
        // Kind and table have to agree, as the reader chooses by the kind alone which table to
        // read.
        var (kind, table) = message switch
        {
            RaceMessage.Intro intro => (Message.Intro, Add(intro)),
            RaceMessage.Setup setup => (Message.Setup, Add(setup)),
            RaceMessage.Traffic traffic => (Message.Traffic, Add(traffic.Cars)),
            RaceMessage.Info info => (Message.Info, Info.CreateInfo(m_Builder, (int)info.Command, info.Data).Value),
            RaceMessage.GenericData data => (Message.GenericData, Add(data)),
            _ => throw new ArgumentException($"{message.GetType().Name} has no form to travel in", nameof(message)),
        };
        m_Builder.Finish(MessageContainer.CreateMessageContainer(m_Builder, kind, table).Value);
        // Copies the written part out of the builder, so the next Clear leaves these bytes alone.
        return m_Builder.SizedByteArray();
    }

    private int Add(RaceMessage.Intro intro)
    {
        // The builder can't nest objects: all strings must be in the buffer before the vector that
        // points to them is begun, and the vector before its table.
        var features = intro.Features.Select(m_Builder.CreateString).ToArray();
        return Intro.CreateIntro(m_Builder, intro.GameVersion, Intro.CreateFeaturesVector(m_Builder, features)).Value;
    }

    private int Add(RaceMessage.Setup setup)
    {
        var vehicle = m_Builder.CreateString(setup.Vehicle);
        var color = m_Builder.CreateString(setup.VehicleColor);
        var customization = m_Builder.CreateString(setup.VehicleCustomization);
        return Setup.CreateSetup(m_Builder, setup.StartStage, vehicle, color, customization, setup.GameVersion).Value;
    }

    private int Add(MultiplayerTrafficInfo traffic)
    {
        // The order of the list is kept, since a car is named by its place in it.
        var cars = traffic.Vehicles.Select(car =>
            TrafficVehicle.CreateTrafficVehicle(m_Builder, car.VehicleId, car.VehicleSize, car.LaneIndex, car.PositionZ)).ToArray();
        return Traffic.CreateTraffic(m_Builder, Traffic.CreateVehiclesVector(m_Builder, cars)).Value;
    }

    private int Add(RaceMessage.GenericData data) =>
        GenericData.CreateGenericData(m_Builder, (int)data.Number, m_Builder.CreateString(data.Text)).Value;
}
