using Duneshift.Services.Races;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>A player's fuel: it refills by itself up to the tank's size; bought units may overfill it.</summary>
internal sealed class FuelTank(Documents documents, EconomyTable economy, long now)
{
    private const string Document = "FUEL";

    /// <summary>The player's present fuel.</summary>
    public FuelRecord Read()
    {
        var tank = documents.Read<FuelRecord>(Document) ?? new FuelRecord
        {
            Fuel = economy.Fuel.Fuel,
            FuelCapacity = economy.Fuel.FuelCapacity,
            FuelTime = now,
        };
        var earned = (int)Math.Clamp((now - tank.FuelTime) / economy.FuelSettings.LoadSeconds, 0, int.MaxValue);
        if (tank.Fuel + (long)earned >= tank.FuelCapacity)
        {
            tank.Fuel = Math.Max(tank.Fuel, tank.FuelCapacity);
            tank.FuelTime = now;
        }
        else
        {
            tank.Fuel += earned;
            tank.FuelTime += (long)earned * economy.FuelSettings.LoadSeconds;
        }

        tank.Offer = tank.Fuel < economy.FuelRules.RaceCost && tank.LimitlessExpireTime <= now && tank.OfferDay != now / TimeSpan.SecondsPerDay;
        tank.SpecialOffer = now < tank.SpecialOfferUntil;
        tank.ComesBack = RaceStarts.HoldFuel(documents);
        return tank;
    }

    public void Write(FuelRecord tank) => documents.Write(Document, tank);

    public void Fill(int units)
    {
        var tank = Read();
        tank.Fuel += units;
        Write(tank);
    }

    public void FillUp()
    {
        var tank = Read();
        tank.Fuel = Math.Max(tank.Fuel, tank.FuelCapacity);
        Write(tank);
    }

    /// <summary>Races cost nothing for so long, after what is left of such a time.</summary>
    public void MakeLimitless(long seconds)
    {
        var tank = Read();
        tank.LimitlessExpireTime = Math.Max(now, tank.LimitlessExpireTime) + seconds;
        tank.SpecialOfferUntil = 0;
        Write(tank);
    }

    /// <summary>Makes room for more units. The new room comes full.</summary>
    public void Enlarge(int units)
    {
        var tank = Read();
        tank.FuelCapacity += units;
        tank.Fuel += units;
        Write(tank);
    }

    /// <summary>Takes the free fuel, which comes once a day when the tank is empty; false when there is none.</summary>
    public bool TakeOffer()
    {
        var tank = Read();
        if (!tank.Offer) return false;
        tank.OfferDay = now / TimeSpan.SecondsPerDay;
        tank.Fuel += economy.FuelSettings.AdUnits;
        Write(tank);
        return true;
    }

    /// <summary>Lets the special offer stand for a while.</summary>
    public void OfferMore()
    {
        var tank = Read();
        Offer(tank);
        Write(tank);
    }

    /// <summary>Spends a race's fuel.</summary>
    public RaceFuel StartRace()
    {
        var tank = Read();
        var fuel = tank.LimitlessExpireTime > now ? RaceFuel.Limitless
            : tank.Fuel >= economy.FuelRules.RaceCost ? RaceFuel.Spent
            : RaceFuel.None;
        if (fuel == RaceFuel.Spent) tank.Fuel -= economy.FuelRules.RaceCost;
        if (fuel != RaceFuel.Limitless && tank.Fuel <= economy.FuelSettings.SpecialOfferAskThreshold && tank.SpecialOfferDay != now / TimeSpan.SecondsPerDay)
        {
            tank.SpecialOfferDay = now / TimeSpan.SecondsPerDay;
            Offer(tank);
        }

        Write(tank);
        return fuel;
    }

    /// <summary>A race that was left costs nothing. What has refilled since takes its place: the tank holds no more than it can.</summary>
    /// <param name="before">What was in it before the race, which may have been more.</param>
    public void GiveBack(int before)
    {
        var tank = Read();
        tank.Fuel = Math.Max(tank.Fuel, Math.Min(tank.Fuel + economy.FuelRules.RaceCost, Math.Max(tank.FuelCapacity, before)));
        Write(tank);
    }

    private void Offer(FuelRecord tank) => tank.SpecialOfferUntil = now + economy.FuelSettings.SpecialOfferSeconds;
}
