/*
 * Checks that an exception thrown inside Guard.Call stays there even when writing to Console.Error
 * fails as well; the test passes if nothing escapes.
 */
namespace Duneshift.Engine.Tests;

public sealed class LogTests
{
    [Fact]
    public void A_terminal_that_was_closed_ends_no_game()
    {
        var console = Console.Error;
        Console.SetError(new ClosedTerminal());
        try
        {
            Guard.Call("A hook", () => throw new InvalidOperationException());
        }
        finally
        {
            // Console.Error belongs to the whole process, so later tests need it back.
            Console.SetError(console);
        }
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
