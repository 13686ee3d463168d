using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Catalogues;

/// <summary>A car whose pack did not come with the game.</summary>
public sealed class DeliveryTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("delivery").FullName;
    private GameHost m_Host = null!;
    private VehicleRepository m_Cars = null!;

    public DeliveryTests()
    {
        WritePack(Path.Combine(m_Folder, "packs/on-demand/cars/late.pack"));
        Restart();
    }

    public void Dispose()
    {
        // A new host ends the old game, which may still be writing files.
        _ = new GameHost();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void A_car_arrives_once_and_stays_on_the_device()
    {
        var arrived = new List<string>();
        m_Cars.VehicleDownloaded += arrived.Add;
        var calledBack = 0;
        Assert.Equal("G6", m_Cars.GetCreatableCarName("Late"));
        // Slow enough that the second request comes before the end of the download.
        PackStore.BytesPerSecond = 1000;
        m_Cars.DownloadVehicle("Late", () => calledBack++);
        m_Cars.DownloadVehicle("Late", () => calledBack++);
        Assert.Empty(arrived);
        Deliveries.WaitUntil(m_Host, () => arrived.Count > 0);

        Assert.Equal(["Late"], arrived);
        Assert.Equal((1, "Late"), (calledBack, m_Cars.GetCreatableCarName("Late")));
        Assert.Contains("late", Registry.DownloadedAssets);
        m_Cars.UnloadVehicles();
        Assert.False(m_Cars.GetCarInfo("Late")!.Ready);

        Restart();
        Assert.Equal(["Late"], Registry.DownloadedCars);
        Assert.True(PackLibrary.IsOnDevice("late"));
    }

    [Fact]
    public void A_damaged_delivery_is_not_taken_for_the_car_and_can_be_asked_for_again()
    {
        var offered = Path.Combine(m_Folder, "packs/on-demand/cars/late.pack");
        var whole = File.ReadAllBytes(offered);
        File.WriteAllBytes(offered, new byte[whole.Length]);
        var ended = 0;
        m_Cars.DownloadVehicle("Late", () => ended++);
        Deliveries.WaitUntil(m_Host, () => ended == 1);
        Assert.False(m_Cars.GetCarInfo("Late")!.Ready);
        Assert.Empty(Registry.DownloadedAssets);

        File.WriteAllBytes(offered, whole);
        m_Cars.DownloadVehicle("Late", () => ended++);
        Deliveries.WaitUntil(m_Host, () => ended == 2);
        Assert.True(m_Cars.GetCarInfo("Late")!.Ready);
    }

    [Fact]
    public void A_car_of_the_last_release_is_not_taken_for_the_present_one_of_the_same_size()
    {
        m_Cars.DownloadVehicle("Late");
        Deliveries.WaitUntil(m_Host, () => m_Cars.GetCarInfo("Late")!.Ready);
        WritePack(Path.Combine(m_Folder, "packs/on-demand/cars/late.pack"), version: 2);
        Restart();
        Assert.False(PackLibrary.IsOnDevice("late"));
        m_Cars.DownloadVehicle("Late");
        Deliveries.WaitUntil(m_Host, () => m_Cars.GetCarInfo("Late")!.Ready);
        Assert.Equal([2], PackLibrary.Loaded("late")!.Read("version.txt"));
    }

    [Fact]
    public void The_cross_that_stops_a_delivery_goes_with_it_even_if_the_card_is_updated_meanwhile()
    {
        var late = m_Cars.GetCarInfo("Late")!;
        var card = new CarPanelItem(late, isOwned: true) { Stepped = _ => false, Raised = () => false };
        var cross = card.Children.OfType<IconButton>().Single();
        Scene.Current.Add(new Canvas { Children = [card] }.Object);
        card.SetSelected(true);
        PackStore.BytesPerSecond = 1000;
        m_Cars.DownloadVehicle("Late");
        Deliveries.WaitUntil(m_Host, () => cross.Shown);

        // The file arrives between two frames.
        Assert.True(SpinWait.SpinUntil(() => late.MissingBytes == 0, 10_000));
        card.UpdatePanel();
        m_Host.Step(2);
        Assert.False(cross.Shown);
    }

    [Fact]
    public void A_road_whose_delivery_was_stopped_waits_until_it_is_asked_for()
    {
        WriteRoad();
        var roads = new MapRepository(new MapLibrary { MapList = [new MapItem { Name = "Road" }] });
        PackStore.BytesPerSecond = 100;
        roads.FetchQuietly();
        Assert.NotNull(roads.MapList[0].Progress);
        roads.Cancel("Road");
        Deliveries.WaitUntil(m_Host, () => roads.MapList[0].Progress == null);
        Assert.False(PackLibrary.IsOnDevice("road"));
        Assert.Empty(Directory.GetFiles(Path.Combine(m_Folder, "player/packs"), "*", SearchOption.AllDirectories));
        roads.FetchQuietly();
        Assert.Null(roads.MapList[0].Progress);

        PackStore.BytesPerSecond = 1_000_000;
        roads.Download("Road", loadToMemory: true);
        Deliveries.WaitUntil(m_Host, () => roads.IsMapReady("Road"));

        // Opponents are offered all maps that can be loaded before the race begins.
        Restart();
        roads = new MapRepository(new MapLibrary { MapList = [new MapItem { Name = "Road" }] });
        Assert.Equal(["Road"], roads.GetAvailableMaps());
        File.AppendAllText(Path.Combine(m_Folder, "packs/on-demand/maps/road.pack"), "of the next release");
        Assert.Empty(roads.GetAvailableMaps());
    }

    [Fact]
    public void A_stopped_car_comes_only_when_it_is_asked_for()
    {
        var late = m_Cars.GetCarInfo("Late")!;
        PackStore.BytesPerSecond = 1;
        m_Cars.FetchQuietly();
        Assert.True(late is { MissingBytes: > 0, Progress: < 1 });
        m_Cars.Cancel("Late");
        Deliveries.WaitUntil(m_Host, () => late.Progress == null);

        PackStore.BytesPerSecond = 1_000_000;
        m_Cars.FetchQuietly();
        Assert.Null(late.Progress);
        m_Cars.DownloadVehicle("Late");
        Deliveries.WaitUntil(m_Host, () => late.Ready);
        Assert.Equal(0, late.MissingBytes);
    }

    [Theory]
    [InlineData("../packs/on-demand/cars/late")]
    [InlineData("/etc/passwd")]
    [InlineData("unheard of")]
    public void Only_packs_that_are_offered_can_be_asked_for(string name)
    {
        var answers = new List<Pack?>();
        Assert.Null(AssetManager.GetOrRequestAssetBundle(name, answers.Add));
        Deliveries.WaitUntil(m_Host, () => answers.Count > 0);
        Assert.Null(Assert.Single(answers));
    }

    private static void WritePack(string path, byte version = 1)
    {
        var writer = new PackWriter();
        writer.AddModel("Vehicle", new SceneObject("Vehicle"));
        writer.Add("version.txt", [version]);
        writer.AddModel("VehicleNet", new SceneObject("VehicleNet"));
        writer.Save(path);
    }

    private void WriteRoad()
    {
        var writer = new PackWriter();
        writer.AddModel("Road", new SceneObject("Road"));
        writer.Save(Path.Combine(m_Folder, "packs/on-demand/maps/road.pack"));
        PackLibrary.Folder = Path.Combine(m_Folder, "packs");
    }

    private void Restart()
    {
        m_Host = new GameHost();
        DataFolder.Open(Path.Combine(m_Folder, "player"));
        PackLibrary.Folder = Path.Combine(m_Folder, "packs");
        m_Cars = new VehicleRepository(new VehicleLibrary { VehicleList = [new CarRepoItem { CarName = "Late" }] });
    }
}
