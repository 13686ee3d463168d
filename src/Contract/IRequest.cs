namespace Duneshift.Contract;

/// <summary>
/// Something that can be asked of the services. Its type is named like the function and one word more: StartRaceArguments asks
/// "startRace".
/// </summary>
/// <typeparam name="TReply">What they answer.</typeparam>
internal interface IRequest<out TReply>;
