using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// Simulates a bad connection: loses requests and answers, and sends some requests twice, the second time perhaps long after the
/// answer.
/// </summary>
internal sealed class BrokenLine(ServiceCall call, Random chance)
{
    private readonly List<(string Session, string Function, string Json)> m_Late = [];

    public (int Status, string Json) Call(string session, string function, string json)
    {
        while (m_Late.Count > 0 && chance.Next(2) == 0)
        {
            var late = m_Late[chance.Next(m_Late.Count)];
            m_Late.Remove(late);
            call(late.Session, late.Function, late.Json);
        }

        var fault = chance.Next(6);
        if (fault == 0) return (503, "");
        var answer = call(session, function, json);
        // Don't repeat refused requests: they had no effect, but might have one later if the player has more money by then.
        if (answer.Status != 200) return answer;
        if (fault == 1) return (503, "");
        if (fault == 2) return call(session, function, json);
        if (fault == 3) m_Late.Add((session, function, json));
        return answer;
    }
}
