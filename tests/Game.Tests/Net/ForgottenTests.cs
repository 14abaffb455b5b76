using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Ostrevan.Game.Tests.Net;

/// <summary>What owns a connection or a download, and was left without an end.</summary>
[Collection(nameof(GameServicesCollection))]
public sealed class ForgottenTests
{
    [Fact]
    public void WhateverNobodyHasDisposedOfIsReported()
    {
        var reports = new ConcurrentQueue<string>();
        ReltorLog.Written += reports.Enqueue;
        Forget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        ReltorLog.Written -= reports.Enqueue;
        Assert.Contains("ERROR: ClientSocket: You didn't Dispose() of me!", reports);
        Assert.Contains("ERROR: HttpRequest: You didn't Dispose() of me!", reports);
        Assert.Single(reports, report => report == "ERROR: Connection: You didn't Dispose() of me!");
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Forget()
    {
        _ = new ClientSocket();
        _ = new HttpRequest("http://127.0.0.1:1");
        _ = new Connection("ws://127.0.0.1:1");
        // Nobody has got this one.
        Assert.Throws<ArgumentException>(() => new Connection("127.0.0.1"));
    }

    sealed class Connection(string url) : ReltorClient(url, "1.2.3", "PC", socketFactory: new FakeConnection());
}
