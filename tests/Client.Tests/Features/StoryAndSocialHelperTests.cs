using System.Numerics;
using Ostrevan.Client.Conversation;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

public sealed class StoryAndSocialHelperTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Fact]
    public void EveryConversationCanBeRead()
    {
        foreach (var address in fixture.Content.List("Conversations"))
        {
            var talk = Read(fixture.Content.Read(address));
            Assert.NotEmpty(talk.Data);
            foreach (var line in talk.Data)
                if (line is SpeakerData speaker) Assert.False(string.IsNullOrEmpty(speaker.Character), address);
        }
    }

    [Theory]
    [InlineData("{'Text':'a','Choices':[]}", typeof(EstablishingShotData))]
    [InlineData("{'Character':'x','Text':'a','Choices':[{'Text':'b','Action':{}}]}", typeof(DecisionData))]
    [InlineData("{'Character':'x','Text':'a'}", typeof(SpeechData))]
    [InlineData("{'Character':'x','text':'a'}", null)]
    [InlineData("{}", null)]
    public void ALineIsKnownByItsMembers(string line, Type? type)
    {
        var file = $"{{'Data':[null,{line}]}}";
        if (type == null) Assert.Throws<NotSupportedException>(() => Read(file));
        else Assert.IsType(type, Read(file).Data[1]);
    }

    static JsonData Read(string json) =>
        Newtonsoft.Json.JsonConvert.DeserializeObject<JsonData>(json, ConversationDataConverter.Instance)!;

    [Theory]
    [InlineData(true, null, "Gem")]
    [InlineData(true, "Honor", "Gem Honor")]
    [InlineData(false, "Honor", "Honor")]
    [InlineData(false, null, "Gem Honor")]
    public void TheBarShowsWhatAPriceTouches(bool useDefaults, string? possible, string expected) => Assert.Equal(
        expected, string.Join(' ', MenuUtility.GetSystemBarCurrenciesFromResourceChanges(
            [new ChangeIntAdd("Gem", 1), new ChangeIntAdd("Honor", 1), new ChangeIntRemove("Gem", -1), null],
            possible?.Split(' '), useDefaults)));

    /// <summary>A grey button alone looks like a fault. Nobody wonders why they can't invite themselves.</summary>
    [Fact]
    public void WhatCannotBeDoneAboutOthersSaysWhy()
    {
        const long other = 99;
        var menu = bench.Push(new VyrnMenu());
        var member = menu.NetMember!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("KingdomId", 0), BlockedMemberResource.Create(other, "Odo", 0)));

        var options = new PlayerOptions(menu, other, "Odo", kingdomId: 0);
        Assert.Equal("[KINGDOM_INVITE_NEEDS_KINGDOM]", options.InviteToKingdom.WhyNot);
        Assert.Equal("[NOTIFICATION_PLAYER_BLOCKED_BODY]", options.Block.WhyNot);
        Assert.Equal(("[NOTIFICATION_PLAYER_BLOCKED_TITLE]", "[PARTY_INVITE_NEEDS_PARTY]"),
            (options.InviteFriend.WhyNot, options.InviteToParty.WhyNot));

        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeBitArrayFlagRemove(ResourceCache.AccountFlags, (int)AccountFlag.SocialTabUnlocked)));
        var level = LocalizationUtility.UnlockLevel(AccountFlag.SocialTabUnlocked);
        Assert.Equal((level, level), (options.InviteFriend.WhyNot, options.InviteToParty.WhyNot));

        options = new PlayerOptions(menu, member.MemberId, member.Name, kingdomId: 0);
        Assert.All(
            [options.InviteToKingdom, options.InviteFriend, options.InviteToParty, options.Block], option => Assert.Null(option.WhyNot));
    }

    [Fact]
    public void WhatWasLiftedOutGoesBackToItsPlace()
    {
        SceneObject[] things = [.. "abcd".Select(name => new SceneObject(name.ToString(), new RectTransform()))];
        var group = new VerticalGroup();
        var list = new SceneObject("List", new RectTransform()) { group, things[0], things[1], things[2], things[3] }.Awaken();
        var above = new SceneObject("Above", new RectTransform()).Awaken();
        Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted = null;

        MenuUtility.HighlightObjects([things[2], things[0], things[1]], above.Transform, ref highlighted);
        MenuUtility.HighlightObject(things[0], above.Transform, ref highlighted);
        Assert.Equal((1, 3, false), (list.Transform.Children.Count, above.Transform.Children.Count, group.Enabled));

        MenuUtility.ReturnHighlightedObjects(highlighted);
        Assert.Equal("abcd", string.Concat(list.Transform.Children.Select(child => child.Object.Name)));
        Assert.True(group.Enabled);
        Assert.Empty(highlighted!);
        list.Destroy();
        above.Destroy();
    }

    /// <summary>Such as the hub's, which stand in a column in a wide window.</summary>
    [Fact]
    public void NeighboursInARowThatCanBeAColumnKeepTheirPlaces()
    {
        SceneObject[] things = [.. "abc".Select(name => new SceneObject(name.ToString(), new RectTransform()))];
        var (column, row) = (new VerticalGroup { Enabled = false }, new HorizontalGroup());
        var list = new SceneObject("List", new RectTransform()) { column, row, things[0], things[1], things[2] }.Awaken();
        var above = new SceneObject("Above", new RectTransform()).Awaken();
        Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted = null;

        MenuUtility.HighlightObjects([things[1], things[2]], above.Transform, ref highlighted);
        Assert.Equal((false, false), (column.Enabled, row.Enabled));
        MenuUtility.ReturnHighlightedObjects(highlighted);
        Assert.Equal((false, true), (column.Enabled, row.Enabled));

        MenuUtility.HighlightObjects([things[1]], above.Transform, ref highlighted);
        // The window is turned, and the menu arranges itself first.
        column.Enabled = true;
        MenuUtility.ReturnHighlightedObjects(highlighted);
        Assert.Equal((true, false), (column.Enabled, row.Enabled));
        list.Destroy();
        above.Destroy();
    }

    /// <summary>The window has grown meanwhile.</summary>
    [Fact]
    public void WhatWasLiftedOutFitsItsPlaceThatHasGrown()
    {
        var card = new SceneObject("Card", new RectTransform().Stretch(10, 10, 10, 10));
        var place = new RectTransform { SizeDelta = new Vector2(200, 100) };
        var tray = new SceneObject("Tray", place) { card }.Awaken();
        var above = new SceneObject("Above", new RectTransform()).Awaken();
        Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted = null;
        MenuUtility.HighlightObjects([card], above.Transform, ref highlighted);
        Assert.Equal(new Vector2(180, 80), ((RectTransform)card.Transform).Size);
        place.SizeDelta = new Vector2(400, 300);
        place.AnchoredPosition = new Vector2(50, 20);
        MenuUtility.ReturnHighlightedObjects(highlighted);
        var back = (RectTransform)card.Transform;
        Assert.Equal((new Vector2(380, 280), Vector2.Zero), (back.Size, back.AnchoredPosition));
        tray.Destroy();
        above.Destroy();
    }

    [Fact]
    public void TheKindOfAStepFollowsTheChapter()
    {
        var chapter = DataManager<ChapterQuestData>.Inst!.AllData!.First(data => data.GetPart(0)?.Steps?.Length > 1);
        var steps = chapter.GetPart(0)!.Steps!;
        var progress = (QuestProgressResource)WrappedResource.Create(new Resource(ResourceCache.TypeHash["QuestProgress"]))!;
        progress.CreateIntField(ResourceCache.TypeHash["QuestId"], chapter.Id);
        progress.CreateIntField(ResourceCache.TypeHash["ProgressFlags"], 0);

        Assert.Equal(StructureController.QuestStepType.Prologue, StoryUtility.GetCurrentQuestStepType(null));
        Assert.Equal(StructureController.QuestStepType.Reward, StoryUtility.GetCurrentQuestStepType(progress, steps.Length));
        for (var i = 0; i < steps.Length; i++)
            Assert.Equal(
                BattleData.IsInBattleIdRange(steps[i]) ? StructureController.QuestStepType.Battle
                : i == steps.Length - 1
                    ? StructureController.QuestStepType.LastConversation : StructureController.QuestStepType.Conversation,
                StoryUtility.GetCurrentQuestStepType(progress, i));
    }
}
