/*
 * Tests races and car purchases by sending valid, repeated and forged requests and predicting each
 * status with a small model. Play draws a request, checks the status with Expect, and changes the
 * model only when the request should take effect. Compare regularly checks the coins and cars of
 * the account against it. Each player has a model of its own, so the parallel players share none
 * of it.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>Races, cars and forged results.</summary>
internal sealed class RandomRequests(ServiceCall call) : RandomPlayers(call, "results and cars")
{
    private static readonly (string Name, int Price, int UnlockXp)[] m_Cars = [("G6", 5000, 30), ("Packrat", 11_000, 138), ("Skitter", 20_000, 337)];

    protected override void Play(ServicePlayer player, Random chance, int requests)
    {
        var model = new Model();
        JsonObject? last = null;
        for (var i = 0; i < requests; i++)
        {
            switch (chance.Next(6))
            {
                case 0 or 1:
                    var (score, distance) = (chance.Next(1, 3000), chance.Next(3000, 6000));
                    last = player.Race(score, distance);
                    last["RequestId"] = "race " + i;
                    Expect(player.Ask("updateScore", last).Status == 200);
                    model.Race(score, distance);
                    break;
                // Sends the last race again with the same RequestId. It must succeed, but the
                // model stays as it is, since it counts once. Before the first race, the default
                // case runs instead.
                case 2 when last != null:
                    Expect(player.Ask("updateScore", last).Status == 200);
                    break;
                case 3:
                    var car = m_Cars[chance.Next(m_Cars.Length)];
                    // The services must refuse a car if the experience or coins don't suffice or
                    // the player already has it.
                    var mayBuy = model.Xp >= car.UnlockXp && model.Coins >= car.Price && !model.Cars.Contains(car.Name);
                    Expect(player.Ask("buyItem", ServicePlayer.Purchase(car.Name, car.Price)).Status == (mayBuy ? 200 : 400));
                    if (mayBuy) model.Buy(car.Name, car.Price);
                    break;
                case 4:
                    // The highest price drawn is 4998, below the true 5000, so this must fail
                    // however many coins the player has.
                    Expect(player.Ask("buyItem", ServicePlayer.Purchase("G6", chance.Next(-5000, 4999))).Status == 400);
                    break;
                default:
                    var stolen = player.Race(500, 4000);
                    // Replaces the ticket that belongs to this result with a random number.
                    stolen["ticket"] = chance.Next();
                    Expect(player.Ask("updateScore", stolen).Status == 400);
                    break;
            }

            if (i % 10 == 0) Compare(player, model);
        }

        Compare(player, model);
    }

    private void Compare(ServicePlayer player, Model model)
    {
        var (_, inventory) = player.Ask("getUserInventory");
        var cars = inventory["Inventory"]!.AsArray().Select(item => item!["ItemId"]!.GetValue<string>());
        // The order counts too: the first car, then the others as they were bought.
        Expect(inventory["Currencies"]!["CO"]!.GetValue<int>() == model.Coins && cars.SequenceEqual(model.Cars));
    }

    private sealed class Model
    {
        public int Coins { get; private set; } = 500;

        public int Xp { get; private set; }

        public List<string> Cars { get; } = ["Prius"];

        public void Race(int score, int distance)
        {
            // Points above 2000 bring only 0.4 coins each: a score of 2500 gives 2000 + 200 =
            // 2200.
            Coins += Math.Min(score, 2000) + (int)(Math.Max(0, score - 2000) * 0.4);
            // The second division drops the remainder. A distance of 3070 gives 8 + 12.28 + 61 *
            // 0.5 = 50.78, so 50.
            Xp += (int)(8 + 4.0 * distance / 1000 + distance / 50 * 0.5);
        }

        public void Buy(string car, int price)
        {
            Coins -= price;
            Cars.Add(car);
        }
    }
}
