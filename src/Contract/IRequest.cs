namespace Duneshift.Contract;

/// <summary>
/// A request to the services. Its type is named like the function with one more word: StartRaceArguments calls "startRace".
/// </summary>
/// <typeparam name="TReply">The type of the answer.</typeparam>
internal interface IRequest<out TReply>;
