namespace Ostrevan.Client;

/// <summary>A place of the chest vault: the chest in it and who is opening it, or what the place waits for.</summary>
sealed class ChestVaultItem : ItemRow<ChestSlot>
{
    const float IconSize = 76, MinionSize = 56;

    readonly TWImage chest = NewPicture(), minion = NewPicture();
    readonly Label name = Kit.Text("", bold: true), about = Kit.Note(""),
        state = Kit.Text("", FontSizes.Note, alignment: Anchor.MiddleRight);
    readonly CanvasGroup picture = new();
    readonly SceneObject vipSign = Kit.Icon("SA_Shop[vip_shield0]", 30);
    readonly Button button;
    TaskHandle countdown;

    public ChestVaultItem()
    {
        name.Wraps = false;
        name.MinimumSize = 16;
        state.Wraps = false;
        var words = Kit.Column(0, name, about);
        words.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var place = Place(chest, IconSize);
        place.Add(picture);
        button = Kit.ListRow(
            this, () => Choose!(Item), place, words.Growing(), vipSign, state.Object, Place(minion, MinionSize))
            .GetComponent<Button>()!;
    }

    public required Func<Member> Player { get; init; }
    public required Action<ChestSlot> Choose { get; init; }

    protected override void Show(ChestSlot slot)
    {
        countdown.Kill();
        button.Interactable = slot.Chest != null || slot.IsForSale;
        chest.SetImageAddress(slot.Lock != "" ? "SA_MenuIcons[lock]" : slot.Chest is { } shown
            ? RewardUtility.GetResourceIconAddress(shown.Hash, shown.Tier) : "SA_MenuIcons[chest]");
        picture.Alpha = slot.Chest != null ? 1 : 0.35f;
        name.SetLocalizedText(slot.Chest?.GetChestName() ?? "");
        if (slot.Chest is { } known) about.SetLocalizedText("[LEVEL_N]", known.Level);
        else about.Text = slot.Lock != "" ? slot.Lock : "[EMPTY]".Localize();
        name.Object.SetActive(slot.Chest != null);
        vipSign.SetActive(slot.IsForVip);
        ShowMission(slot.Chest, Player());
    }

    void ShowMission(ChestResource? waiting, Member member)
    {
        MissionResource? mission = null;
        if (waiting != null) member.TryGetChestMission(waiting.ResourceId, out mission);
        state.Color = Palette.Quiet;
        if (mission == null)
        {
            // In the place of whoever would be opening it.
            minion.SetImageAddress(waiting is { IsUnlocked: false } ? "SA_MenuIcons[lock]" : "");
            if (waiting is { IsUnlocked: true }) (state.Text, state.Color) = ("[COMPLETE!_HEADER]".Localize(), Palette.Good);
            else state.Text = waiting?.FindShortestMissionTime() is { } seconds ? LocalizationUtility.GetDuration(seconds) : "";
            return;
        }
        minion.SetImageAddress(AssetAddressUtility.MinionIcon(mission.Minion!.MinionId));
        if (!mission.IsTimerFinished(member.GetDate()))
            countdown = MecUtility.BeginUpdateCountdownLabel(
                state, mission.Timer!.EndDate, member.GetDateOffset(), () => ShowMission(waiting, member));
        else (state.Text, state.Color) = ("[MISSION_COMPLETE!]".Localize(), Palette.Good);
    }

    static TWImage NewPicture() => new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };

    static SceneObject Place(TWImage picture, float size) =>
        new SceneObject("Picture", new RectTransform()) { picture, picture.Image! }.Sized(size, size);
}
