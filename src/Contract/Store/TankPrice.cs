namespace Duneshift.Contract;

/// <param name="Capacity">Units added to the tank.</param>
/// <param name="Price">Diamonds.</param>
internal sealed record TankPrice(int Capacity, int Price);
