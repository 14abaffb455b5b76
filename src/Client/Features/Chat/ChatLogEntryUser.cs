namespace Ostrevan.Client;

/// <summary>Who says what stands below, and when.</summary>
public sealed class ChatLogEntryUser : ChatLogEntry
{
    const float Height = 62, PortraitSize = 56;

    readonly TWImage rarity = CreatePicture(), portrait = CreatePicture();
    readonly PortraitFrame frame = new() { FrameImage = CreatePicture() };
    readonly Label name = Kit.Text("", bold: true), posted = Kit.Note("");
    readonly SceneObject developerMark = Kit.Icon("SA_MenuIcons[hammer]", 30).Object;

    public ChatLogEntryUser()
    {
        name.Wraps = false;
        posted.Wraps = false;
        var picture = new SceneObject("Portrait", new RectTransform())
        {
            frame, rarity, portrait, frame.FrameImage,
            Kit.Stretched(rarity.Image!, 6).Object, Kit.Stretched(portrait.Image!, 6).Object, Kit.Stretched(frame.FrameImage.Image!).Object,
        }.Sized(PortraitSize, PortraitSize);
        var content = new SceneObject("Content", new RectTransform().Stretch(4, 0, Margin, 0))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            picture, developerMark, name.Object.Growing(), posted,
        };
        Build(Height, content);
    }

    public override void SetData(ChatLogData row, long now, float fontSize, Action<ChatMessageInfo>? onSelected)
    {
        base.SetData(row, now, fontSize, onSelected);
        var message = row.Data!;
        var author = row.Data!.GetExtraMemberData();
        name.Text = GameVariables.Inst.Chat.ShowChatPlatformIcons
            ? $"{LocalizationUtility.GetPlatformIconEmojiTag((PlatformType)author.Platform)} {message.MemberName}" : message.MemberName;
        name.Color = author.IsDeveloper ? Palette.Light : Palette.Brass;
        developerMark.SetActive(author.IsDeveloper);
        rarity.SetImageAddress(AssetAddressUtility.ResourceBackground(GameVariables.GetHeroRarityByLevelIndex(author.Level), small: true));
        portrait.SetImageAddress(AssetAddressUtility.ChatPortraitImage(
            DataManager<CharacterData>.Get(author.CharacterId)?.FileBase, FindSkin(message)));
        frame.SetFrame(author.PortraitFrameIndex);
        ShowAge(now);
    }

    /// <summary>What the author wears, as far as the player knows: with a message it is not told.</summary>
    public static int FindSkin(ChatMessageInfo message) =>
        StructureController.Inst?.NetClient?.Member is { } player && player.MemberId == message.MemberId
            && player.GetMainHero() is { } hero && hero.CharacterId == message.GetExtraMemberData().CharacterId ? hero.SkinId : -1;

    public void ShowAge(long now)
    {
        var age = TimeUtility.GetTimeSincePeriodStringDynamic(Row!.Data!.DateMs / 1000, now, out var units);
        posted.SetLocalizedText(age, units);
    }

    static TWImage CreatePicture() => new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
}
