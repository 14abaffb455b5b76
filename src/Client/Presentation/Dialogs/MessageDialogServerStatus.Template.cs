using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client;

public sealed partial class MessageDialogServerStatus
{
    [Template(StatusAddress)]
    static SceneObject Build()
    {
        var menu = new MessageDialogServerStatus { LastUpdatedLabel = Kit.Note(""), VersionMemberIdLabel = Kit.Note("") };
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        menu.ServerStatusIcon = new TWImage { Image = image };
        menu.ServerStatusGroup = new SceneObject("Severity",
            new RectTransform()) { menu.ServerStatusIcon, Kit.Stretched(image) }.Sized(96, 96);
        return Build(
            menu, above: [Kit.Row(0, menu.ServerStatusGroup)], below: [Kit.Row(28, menu.LastUpdatedLabel, menu.VersionMemberIdLabel)]);
    }

    [Sample]
    static MenuData Sample() => new InitDataServerStatus(
        [
            new()
            {
                Type = StatusType.High,
                Description = new() { ["en-US"] = "The table is being wiped tonight. Everybody back in the box by ten." },
            },
            new() { Url = "https://www.ostrevan.example/goose", Description = new() { ["en-US"] = "The goose has a name now." } },
        ], null, Utc.GetDate() - 300);
}
