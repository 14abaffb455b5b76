using System.Diagnostics;
using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Events;

/// <summary>A screen of the sample account with as much on its lists as a test wants.</summary>
sealed class ListBench : ScreenBench
{
    readonly string address;

    public ListBench(ServerContentFixture fixture, string address, Func<Member, IEnumerable<ResourceChange>> fill) : base(fixture)
    {
        this.address = address;
        // On this day the sample account's season, events and tourney run.
        Change(new ChangeIntSet("DateOffset", (int)(DataManager<HolidayEventData>.Inst!.AllData![0].StartDate + 60 - Utc.GetDate())));
        Change([.. fill(Member)]);
        var hub = SampleAccounts.CreateHub(fixture.Content, Member);
        Engine.Assets.Load<Template>(
            address, template => ScreenPreview.Open(template!, address, Member, hub, SampleAccounts.CreateGoals(fixture.Content)));
        Wait(() => Find() != null);
    }

    public VyrnMenu Menu => Find() ?? throw new InvalidOperationException($"{address} is not open.");

    void Change(params ResourceChange[] changes) => Member.ApplyChangeSet(ChangeSet.Of(Member.GetDate(), changes));

    /// <summary>Once more, over itself.</summary>
    public TimeSpan Open(VyrnMenu.MenuData? data)
    {
        var begun = Stopwatch.GetTimestamp();
        var before = Menu;
        before.Owner!.BeginPushChildMenu(address, data);
        Wait(() => Find() is { } menu && menu != before);
        return Stopwatch.GetElapsedTime(begun);
    }

    VyrnMenu? Find() => MenuSystem.All.Select(system => system.CurrentMenu).FirstOrDefault(menu =>
        menu is { InputBlocked: false } && menu.Object.Source?.Name == Path.GetFileName(address));

    void Wait(Func<bool> isDone)
    {
        for (var i = 0; !isDone(); i++)
        {
            if (i == 300)
                throw new TimeoutException($"{address}: {string.Join(", ", MenuSystem.All.Select(system => system.CurrentMenu))}");
            Frames(1);
        }
    }
}
