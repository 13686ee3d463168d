/*
 * Tests web requests against a listener on this machine, which runs in the same process. The
 * constructor starts the listener and an answering loop, which chooses its behaviour by the path
 * of the request. The tests start a request, wait until it is done and then look at its result.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using WebRequest = Duneshift.Engine.Web.WebRequest;

namespace Duneshift.Engine.Tests.Web;

/// <summary>Requests to a local server that gives valid and invalid answers.</summary>
public sealed class WebRequestTests : IDisposable
{
    private readonly HttpListener m_Server = new();
    private readonly string m_Address;

    public WebRequestTests()
    {
        // Port 0 lets the system choose a free port. It has to be released again before the HTTP
        // server can take it.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        m_Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        m_Server.Prefixes.Add(m_Address);
        m_Server.Start();
        // The loop runs beside the tests and is not awaited. Closing the server ends its wait for
        // the next call with an exception, which stays in the discarded task.
        _ = Answer();
    }

    public void Dispose() => m_Server.Close();

    [Fact]
    public void An_answer_is_there_once_the_request_is_done()
    {
        var request = Finish(WebRequest.Get(new Uri(m_Address + "hello")));
        Assert.True(request.Succeeded);
        Assert.Equal("hello", Encoding.UTF8.GetString(request.Content));
    }

    [Fact]
    public void A_missing_page_an_endless_one_and_a_silent_server_each_end_the_request()
    {
        var missing = Finish(WebRequest.Get(new Uri(m_Address + "missing")));
        Assert.Equal((false, HttpStatusCode.NotFound), (missing.Succeeded, missing.Status));

        // The blocks have 4096 bytes, so the third one passes the limit: 12,288 are more than
        // 10,000. What had arrived by then is not handed out.
        var endless = Finish(WebRequest.Get(new Uri(m_Address + "endless"), mostBytes: 10_000));
        Assert.False(endless.Succeeded);
        Assert.Empty(endless.Content);

        // The server has no case for this path and never answers, so the time limit has to end the
        // request.
        Assert.False(Finish(WebRequest.Get(new Uri(m_Address + "silent"), timeout: 0.2f)).Succeeded);
        Assert.False(Finish(WebRequest.Get(new Uri("http://localhost:1/"))).Succeeded);
    }

    /// <summary>
    /// Fails the test if the request isn't done within 20 seconds, so that a hanging request can't
    /// block the run.
    /// </summary>
    private static WebRequest Finish(WebRequest request)
    {
        Assert.True(SpinWait.SpinUntil(() => request.Done, TimeSpan.FromSeconds(20)));
        return request;
    }

    private async Task Answer()
    {
        while (m_Server.IsListening)
        {
            var call = await m_Server.GetContextAsync();
            switch (call.Request.Url!.AbsolutePath)
            {
                case "/hello":
                    call.Response.Close("hello"u8.ToArray(), willBlock: false);
                    break;
                case "/endless":
                    // Not awaited, or the loop could not take another call while this answer goes
                    // on.
                    _ = SendForever(call.Response);
                    break;
                case "/missing":
                    call.Response.StatusCode = 404;
                    call.Response.Close();
                    break;
            }
        }
    }

    private static async Task SendForever(HttpListenerResponse response)
    {
        try
        {
            while (true) await response.OutputStream.WriteAsync(new byte[4096]);
        }
        catch (HttpListenerException)
        {
            // The other side has had enough.
        }
    }
}
