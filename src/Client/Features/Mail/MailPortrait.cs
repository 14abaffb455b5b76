using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Who has written a mail. Those whom nobody has painted have a letter in their place.</summary>
public sealed partial class MailPortrait : VyrnBehaviour
{
    public required TWImage Picture { get; init; }

    public static MailPortrait Create(float size)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var portrait = new MailPortrait { Picture = new TWImage { Image = picture } };
        new SceneObject("Portrait", new RectTransform())
        {
            Kit.Ornament("ring_quiet"), portrait, portrait.Picture, Kit.Stretched(picture, size * 0.07f).Object,
        }.Sized(size, size);
        return portrait;
    }

    /// <summary>Who of the story has written it, as their figure is named; empty for anybody else.</summary>
    public static string FindWriter(MailResource mail) => Sender().Match(mail.Sender).Groups["name"].Value;

    public void Show(MailResource mail)
    {
        var face = AssetAddressUtility.HeroPortrait(FindWriter(mail));
        Picture.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(face) ? face
            : mail.InviteType == MailResource.INVITE_TYPE_KINGDOM && mail.IsInvite ? "SA_MenuIcons[castle]" : "SA_MenuIcons[letter]");
    }

    /// <summary>Those who belong to the story are named as their figures are.</summary>
    [GeneratedRegex(@"^\[MAIL_SENDER_(?<name>(?!Vyrn)\w+)\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Sender();
}
