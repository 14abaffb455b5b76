namespace Ostrevan.Client;

/// <summary>Celebrates a chapter that the player has finished, or the whole story.</summary>
public sealed partial class EndOfChapterMenu : VyrnMenu
{
    /// <summary>In place of a chapter.</summary>
    public const int WholeStory = 15;

    const float HurriedSpeed = 3;

    bool returnToAnchorMenu;
    uint audioEventId;

    public required CanvasGroupController ChapterCompleteLabelGroup { get; init; }
    public required Label ChapterCompleteLabel { get; init; }
    /// <summary>Holds the effect, below the words.</summary>
    public required RectTransform Stage { get; init; }

    public EndOfChapterEffect? Effect { get; private set; }
    public EffectData ActiveEffectData { get; private set; } = null!;
    public bool EffectCompleted { get; set; }

    public override void LoadData(MenuData? menuData)
    {
        var given = menuData!.As<InitData>();
        returnToAnchorMenu = given.ReturnToAnchor;
        ActiveEffectData = given.ChapterCompleteIndex == WholeStory
            ? new(AssetAddressConstants.EndOfStoryEffect, "StoryComplete", "[STORY_COMPLETE]")
            : new(AssetAddressConstants.EndOfChapterEffect, "ChapterComplete", "[CHAPTER_N_COMPLETE]");
        ChapterCompleteLabel.SetLocalizedText(ActiveEffectData.CompleteText, given.ChapterCompleteIndex.ToNumeral());
        ChapterCompleteLabelGroup.SetAlpha(0);
        ClientAssetManager.Inst.BeginLoadPrefab(ActiveEffectData.EffectAddress, OnEffectLoaded, this);
    }

    void OnEffectLoaded(Template? template)
    {
        Effect = template!.Instantiate(Stage).GetComponent<EndOfChapterEffect>()!;
        Effect.Object.SetActive(false);
        Effect.RequestCloseMenu = OnRequestCloseMenu;
        Effect.ShowChapterCompleteTextAction = duration => ChapterCompleteLabelGroup.BeginFadeInByRate(duration);
        OnDataLoaded();
    }

    public override void OnPush()
    {
        Engine.Tasks.StartSingle(PlayAsync(), Object, SingleRule.Keep, under: Object);
        base.OnPush();
    }

    IEnumerator<Wait> PlayAsync()
    {
        EffectCompleted = false;
        Effect!.Object.SetActive(true);
        Effect.Figure.ShowVictoryOf(NetMember);
        audioEventId = AudioManager.PostEvent(ActiveEffectData.AudioEvent);
        yield return Wait.For(Engine.Tasks.Start(Effect.WaitForAnimationToFinish(), under: Object));
        EffectCompleted = true;
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message is not (ControllerEvent_Okay or ControllerEvent_Back)) return base.OnControllerEvent(message, data);
        Hurry();
        return true;
    }

    /// <summary>It ends by itself, but sooner.</summary>
    void Hurry()
    {
        if (Effect is { } effect) effect.EffectAnimator.Speed = HurriedSpeed;
    }

    void OnRequestCloseMenu()
    {
        if (returnToAnchorMenu) StructureController.BeginReturnToAnchorMenu();
        else CloseMenu();
    }

    public override void CloseMenu()
    {
        if (FindTalk() is { } talk) talk.CloseMenu();
        base.CloseMenu();
    }

    ConversationMenu? FindTalk()
    {
        if (Owner?.TryGetMenu<ConversationMenu>(out var own) == true) return own;
        return MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<ConversationMenu>(out var talk) == true ? talk : null;
    }

    protected override void OnDestroyed()
    {
        AudioManager.StopPlayingID(audioEventId);
        base.OnDestroyed();
    }

    /// <param name="chapterCompleteIndex">15 for the whole story.</param>
    public sealed class InitData(int chapterCompleteIndex, bool returnToAnchor) : MenuData
    {
        public int ChapterCompleteIndex { get; } = chapterCompleteIndex;
        public bool ReturnToAnchor { get; } = returnToAnchor;
    }

    /// <param name="CompleteText">A key.</param>
    public sealed record EffectData(string EffectAddress, string AudioEvent, string CompleteText);
}
