/*
 * Checks that the time beside a chat message ages on its own while the log stays unchanged. The
 * view asks GetDate for the time, which returns a local variable in seconds, so the test moves
 * time by raising it and running frames.
 */
using Ostrevan.Client.Tests.Features.Hub.Menu;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chat;

public sealed class ChatLogViewTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    [Fact]
    public void WhatWasSaidJustNowGrowsOlderWhileNobodyAnswers()
    {
        var now = 1_000_000L;
        var list = Kit.List();
        var view = new ChatLogView { Scroller = list, GetDate = () => now };
        var log = new ChatLog();
        log.Append(new ChatMessageInfo { MemberId = 2, MemberName = "Maud", Body = "Anybody there?", DateMs = now * 1000 });
        list.Object.Add(view);
        var root = list.Object.Awaken();
        ((RectTransform)root.Transform).SizeDelta = new(800, 600);
        view.Show(log);
        hub.Frames(5);
        Assert.Contains("just now", Read());
        // 180 seconds make the 3 minutes expected below; the view has to notice this during the
        // frames, without another Show.
        now += 180;
        hub.Frames(10, delta: 1);
        Assert.Contains("3 minutes ago", Read());
        root.Destroy();

        IEnumerable<string> Read() => root.GetComponentsInChildren<Label>().Select(label => label.Text);
    }
}
