namespace Ostrevan.Client;

/// <summary>Who plays which version: what helpers ask for. A press on the code that stands for the player copies it.</summary>
public sealed class PlayerLabels : VyrnBehaviour
{
    const float FadeSeconds = 0.1f, CopiedSeconds = 2, Height = 76;

    readonly Label memberName, version;
    readonly TWButton nameCode;
    string code = "";
    TaskHandle copying;

    PlayerLabels(bool isOnCard)
    {
        nameCode = TWButton.On(Kit.Button("", ButtonCopyNameCode));
        memberName = Kit.Text("", color: isOnCard ? Palette.Ink : Palette.Cream, bold: true);
        version = Kit.Note("", isOnCard ? Palette.QuietInk : Palette.Quiet);
    }

    /// <summary>Who plays, and which version.</summary>
    public SceneObject[] Names => [memberName, version];

    /// <summary>In a row, for the foot of a screen.</summary>
    public static PlayerLabels Create()
    {
        var labels = new PlayerLabels(isOnCard: false);
        labels.Lay(Kit.Column(0, labels.Names).Growing());
        return labels;
    }

    /// <summary>The <see cref="Names"/> are for a light card, the code for the foot of the screen.</summary>
    /// <param name="atTheEnd">What the screen itself offers there.</param>
    public static PlayerLabels CreateForCard(Button atTheEnd)
    {
        var labels = new PlayerLabels(isOnCard: true);
        labels.Lay(Kit.Spacer(), atTheEnd.Object);
        // Directions would rather lead into the page above.
        var code = labels.nameCode.Button!;
        code.SetNeighbour(MoveDirection.Right, atTheEnd);
        atTheEnd.SetNeighbour(MoveDirection.Left, code);
        return labels;
    }

    void Lay(params SceneObject[] parts) => new SceneObject("Player", new RectTransform())
    {
        this, new HorizontalGroup { FillsAcross = false, Spacing = 24, ChildAlignment = Anchor.MiddleLeft },
        nameCode.Object.Sized(width: 300), parts,
    }.Tall(Height);

    public void Show(Member? member)
    {
        code = member?.NameCode ?? "";
        nameCode.Object.SetActive(code != "");
        nameCode.SetText("[NAMECODE_N]", code);
        memberName.SetLocalizedText("[MEMBERNAME_N]", member?.Name);
        version.SetLocalizedText("[GAME_VERSION_N]", DeviceReport.Version);
    }

    public void ButtonCopyNameCode()
    {
        if (code != "") copying = Engine.Tasks.StartSingle(CopyAsync(), copying, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> CopyAsync()
    {
        Engine.Host.Clipboard = code;
        yield return Wait.For(ChangeAsync("[COPIED!]"));
        yield return Wait.Seconds(CopiedSeconds);
        yield return Wait.For(ChangeAsync("[NAMECODE_N]"));
    }

    IEnumerator<Wait> ChangeAsync(string key)
    {
        Engine.Tweens.Start(nameCode.Label!, Tweened.Alpha, 0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        nameCode.SetText(key, code);
        Engine.Tweens.Start(nameCode.Label!, Tweened.Alpha, 1, FadeSeconds);
    }
}
