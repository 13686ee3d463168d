namespace Duneshift.Game.Core.State;

/// <summary>The positions of the cars in all garages.</summary>
public sealed class GaragePositionsModel
{
    public List<GarageModel> Garages { get; set; } = [];

    public static GaragePositionsModel GetDefault()
    {
        var layout = new GaragePositionsModel();
        layout.AddNewGarage();
        layout.Garages[0].Positions[0] = Registry.FirstCar;
        return layout;
    }

    internal static GaragePositionsModel Of(GarageLayout layout) => new()
    {
        Garages = [.. (layout.Garages ?? []).OfType<GarageRow>().Select(garage => new GarageModel { Name = garage.Name ?? "", Positions = [.. garage.Positions ?? []] })],
    };

    public void AddNewGarage() =>
        Garages.Add(new GarageModel { Positions = [.. Enumerable.Repeat("", GarageModel.PositionCount)] });

    public bool GetVehiclePosition(string name, out int garage, out int position)
    {
        for (garage = 0; garage < Garages.Count; garage++)
        {
            position = Garages[garage].Positions.IndexOf(name);
            if (position >= 0) return true;
        }

        (garage, position) = (0, 0);
        return false;
    }

    /// <summary>The car in a position; an empty text if it is free or doesn't exist.</summary>
    public string GetVehicleId(int garage, int position) =>
        garage >= 0 && garage < Garages.Count && position >= 0 && position < Garages[garage].Positions.Count
            ? Garages[garage].Positions[position] ?? ""
            : "";

    /// <summary>The first free position; a new garage is added when there is none.</summary>
    public (int Garage, int Position) FindFirstEmptyPosition()
    {
        for (var garage = 0; garage < Garages.Count; garage++)
        {
            var position = Garages[garage].Positions.FindIndex(string.IsNullOrEmpty);
            if (position >= 0) return (garage, position);
        }

        AddNewGarage();
        return (Garages.Count - 1, 0);
    }

    /// <summary>Puts a car into a position. If another car is there, the two swap places.</summary>
    public void SetVehiclePosition(string name, int garage, int position)
    {
        if (GetVehiclePosition(name, out var oldGarage, out var oldPosition))
            Garages[oldGarage].Positions[oldPosition] = Garages[garage].Positions[position];
        Garages[garage].Positions[position] = name;
    }
}
