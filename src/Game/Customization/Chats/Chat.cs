namespace Duneshift.Game.Customization;

/// <summary>
/// The messages that players send each other in a race. Their numbers are part of the network protocol, so never reorder them.
/// </summary>
public enum Chat
{
    Emoji001, Emoji002, Emoji003, Emoji004, Emoji005, Emoji006, Emoji007, Emoji008, Emoji009, Chat001, Chat002, Chat003,
    Chat004, Chat005, Chat006, Chat007, Chat008, Chat009, Chat010, Chat011, Chat012, Chat013, Chat014, Chat015, Chat016,
    Chat017, Chat018, Chat019, Emoji010, Emoji011, Emoji012, Emoji013, Emoji014, Emoji015, Emoji016, Emoji017, Emoji018,
    Emoji019, Emoji020, Emoji021, Emoji022, Emoji023, Emoji024, Emoji025, Emoji026, Emoji027, Emoji028, Emoji029,
    Emoji030, Emoji031, Emoji032, Emoji033, Emoji034, Emoji035, Emoji036, Emoji037, Emoji038, Emoji039, Chat020,
    Chat021, Chat022, Chat023, Chat024, Chat025, Chat026, Chat027, Chat028, Chat029, Chat030, Chat031, Chat032, Chat033,
    Chat034, Chat035, Chat036, Chat037, Chat038, Chat039, Chat040, Chat041, Chat042, Chat043, Chat044, Chat045, Chat046,
    Chat047, Chat048, Chat049, Chat050, Chat051, Chat052, Chat053, Chat054, Chat055, Chat056, Chat057, Chat058, Chat059,
    Chat060, Chat061, Chat062, Chat063, Chat064,

    /// <summary>The number of entries; not a message.</summary>
    MAX,
}
