namespace Ostrevan.Client;

/// <summary>A board to read from, for a page. Beside it somebody stands behind a light card that says what it is about.</summary>
sealed class HostedBoard : WindowLayout
{
    const float CardWidth = 560, CardHeight = 190, PortraitRatio = 0.75f, UprightHost = 300, Overlap = 20, Gap = 14;

    readonly SceneObject host, card, board;

    /// <param name="portrait">The address of the host's picture.</param>
    /// <param name="words">On the card, in ink.</param>
    public HostedBoard(string portrait, SceneObject[] words, params SceneObject[] content)
    {
        var picture = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        host = new SceneObject("Host", new RectTransform()) { picture, Kit.Stretched(picture.Image) };
        picture.SetImageAddress(portrait);
        (card, board) = (Kit.Parchment(words), Kit.Panel(content));
        _ = new SceneObject("HostedBoard", new RectTransform().Stretch()) { this, host, card, board };
    }

    protected override void OnRectangleChanged() => Arrange();

    protected override void Arrange()
    {
        var width = Rectangle!.Width;
        var height = Rectangle.Height;
        if (IsNarrow)
        {
            const float hostWidth = UprightHost / PortraitRatio;
            host.At(0, 0, hostWidth, UprightHost);
            card.At(hostWidth, UprightHost - CardHeight - Gap, width - hostWidth, CardHeight);
            board.At(0, UprightHost, width, height - UprightHost);
            return;
        }
        var top = height - CardHeight;
        var hostHeight = CardWidth * PortraitRatio;
        host.At(0, top + Overlap - hostHeight, CardWidth, hostHeight);
        card.At(0, top, CardWidth, CardHeight);
        board.At(CardWidth + Gap, 0, width - CardWidth - Gap, height);
    }
}
