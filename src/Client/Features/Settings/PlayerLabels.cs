namespace Ostrevan.Client;

/// <summary>Who plays which version: what helpers ask for. A press on the code that stands for the player copies it.</summary>
public sealed class PlayerLabels : VyrnBehaviour
{
    const float FadeSeconds = 0.1f, CopiedSeconds = 2, Height = 76;

    readonly Label memberName = Kit.Text("", bold: true), version = Kit.Note("");
    readonly TWButton nameCode;
    string code = "";
    TaskHandle copying;

    PlayerLabels() => nameCode = TWButton.On(Kit.Button("", ButtonCopyNameCode));

    /// <summary>In a row, for the foot of a screen.</summary>
    /// <param name="atTheEnd">What the screen itself offers there.</param>
    public static PlayerLabels Create(Button? atTheEnd = null)
    {
        var labels = new PlayerLabels();
        var code = labels.nameCode.Button!;
        var row = new SceneObject("Player", new RectTransform())
        {
            labels, new HorizontalGroup { FillsAcross = false, Spacing = 24, ChildAlignment = Anchor.MiddleLeft },
            code.Object.Sized(width: 300), Kit.Column(0, labels.memberName, labels.version).Growing(),
        }.Tall(Height);
        if (atTheEnd == null) return labels;
        // Directions would rather lead into the page above.
        code.SetNeighbour(MoveDirection.Right, atTheEnd);
        atTheEnd.SetNeighbour(MoveDirection.Left, code);
        row.Add(atTheEnd.Object);
        return labels;
    }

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
