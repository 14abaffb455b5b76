namespace Ostrevan.Client;

/// <summary>Shows the faces of an emoji pack below its description.</summary>
public sealed class HelpTooltipEmojiPack : HelpTooltip
{
    const int Places = 8;
    const float FaceSize = 44;

    public required TWImage[] Faces { get; init; }
    public EmojiPackData? EmojiPack { get; private set; }

    public override void SetUserData(object? data) => EmojiPack = data as EmojiPackData;

    protected override void InitInherited()
    {
        for (var i = 0; i < Faces.Length; i++)
            Faces[i].SetImageAddress(EmojiPack?.Emojis?.ElementAtOrDefault(i) is { } emoji ? AssetAddressUtility.EmojiIcon(emoji) : "");
    }

    public new static HelpTooltipEmojiPack Create()
    {
        var faces = Enumerable.Range(0, Places)
            .Select(_ => new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } }).ToArray();
        var row = Kit.Row(6,
            [.. faces.Select(face =>
                new SceneObject("Face", new RectTransform()) { face, Kit.Stretched(face.Image!) }.Sized(FaceSize, FaceSize))]);
        return Build(parts => new HelpTooltipEmojiPack
        {
            Title = parts.Title, Description = parts.Description, DescriptionSubText = parts.SubText, Icon = parts.Icon,
            IconBackground = parts.Background, IconFrame = parts.Frame, HeaderBackground = parts.Header, IconGroup = parts.IconGroup,
            AlphaGroup = parts.Group, Faces = faces,
        }, row);
    }
}
