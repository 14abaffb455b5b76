using Ostrevan.Client.Tests.Core;

namespace Ostrevan.Client.Tests.Net;

public sealed class TaskNoticeTests : IDisposable
{
    readonly FakeServer server;
    readonly List<NotificationRequest> notices = [];

    public TaskNoticeTests(ServerContentFixture fixture)
    {
        server = new FakeServer(fixture);
        server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo()));
        ClientRoom.OnNotificationRequest += notices.Add;
    }

    public void Dispose() => ClientRoom.OnNotificationRequest -= notices.Add;

    void Complete(ChangeSet? changes, params string[] taskIds) =>
        server.Push(
            Requests.TasksDone.Name, changes == null ? Blob.Of(false, taskIds) : Blob.Of(true, changes, taskIds));

    [Theory]
    [InlineData("Goal_Unknown", "[GOAL_COMPLETE_TITLE]")]
    [InlineData("QuestPass_Unknown", "[QUEST_PASS_TASK_COMPLETE_TITLE]")]
    [InlineData("Season_Unknown", "[SEASON_GOAL_COMPLETE_TITLE]")]
    [InlineData("Event_Unknown", "[TASK_COMPLETE_HEADER]")]
    [InlineData("Unknown", "[DAILY_BOUNTY_COMPLETE_TITLE]")]
    public void EvenUnknownTasksAreToldByTheirKind(string taskId, string title)
    {
        Complete(null, taskId);
        Assert.Equal(new NotificationRequest(title, "[TASK_COMPLETE!]"), Assert.Single(notices));
    }

    [Fact]
    public void WhatATaskAskedForIsToldInFull()
    {
        using var texts = new TextBench().Load();
        Complete(null, [.. TaskDataManager.Inst!.TaskDataLookup!.Keys]);
        Assert.DoesNotContain(notices.Select(notice => notice.Text.Localize()), text => text.AsSpan().ContainsAny('%', '['));
    }

    [Fact]
    public void EachEventAnswersForOneTaskUntilItIsComplete()
    {
        var member = server.Client.Member!;
        var progress = member.HolidayEvents[0];
        var task = member.RootResource.ResourceFields.OfType<TaskResource>().First(task => task.Count == 0);
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate(progress.ResourceId, new ChangeLongSet("TaskResourceId", task.ResourceId))));
        var touch = ChangeSet.Of(0, new ChangeNavigate($"Task({task.ResourceId})", new ChangeIntSet("Count", 0)));

        Complete(touch, $"Event_{task.TaskId}", "Event_Other");

        var notice = Assert.Single(notices);
        Assert.Equal(DataManager<HolidayEventData>.Get(progress.HolidayEventId)!.Title, notice.Title);
    }

    /// <summary>With "Done" alone the event would seem to be over.</summary>
    [Fact]
    public void AStageOfAnEventTellsWhatWasDone()
    {
        using var texts = new TextBench().Load();
        var member = server.Client.Member!;
        var stage = member.GetTaskByResourceId(member.HolidayEvents[0].TaskResourceId)!;
        Complete(
            ChangeSet.Of(0, new ChangeNavigate($"Task({stage.ResourceId})", new ChangeIntSet("Count", 0))), "Event_Lanterns_2");
        Assert.Equal("Done: Open 5 chests.", Assert.Single(notices).Text.Localize());
    }

    [Fact]
    public void ChangesWithoutCompletedTasksAreAppliedSilently()
    {
        var gems = server.Client.Member!.Gems;
        Complete(ChangeSet.Of(0, new ChangeIntAdd("Gem", 2)));
        Assert.Equal(gems + 2, server.Client.Member.Gems);
        Assert.Empty(notices);
    }
}
