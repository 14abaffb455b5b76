namespace Ostrevan.Client;

/// <summary>Plays the numbered pictures of an atlas one after the other, without ever leaving one out.</summary>
public sealed class SpriteAnimationUpdate : VyrnBehaviour
{
    Sprite?[] sprites = [];
    int missing, next;
    float timer;
    bool isPaused;

    public required Image SpriteImage { get; set; }
    public int IconFrameRate { get; set; } = 12;
    public int IconFrameCount { get; set; } = 4;
    public string AtlasName { get; set; } = "";
    public string SpriteBase { get; set; } = "";

    public void Pause() => isPaused = true;
    public void Resume() => isPaused = false;

    protected override void OnCreated() => Engine.Tasks.Start(LoadAsync(), under: Object);

    protected override void OnUpdate()
    {
        if (isPaused || missing > 0 || sprites.Length == 0) return;
        timer += Engine.Clock.Delta;
        if (timer <= 1f / IconFrameRate) return;
        SpriteImage.OverrideSprite = sprites[next];
        timer = 0;
        next = (next + 1) % sprites.Length;
    }

    IEnumerator<Wait> LoadAsync()
    {
        yield return Wait.While(() => ClientAssetManager.Inst is not { Initialised: true });
        sprites = new Sprite?[IconFrameCount];
        missing = IconFrameCount;
        for (var i = 0; i < IconFrameCount; i++) LoadSpriteIcon(i);
    }

    void LoadSpriteIcon(int index) => ClientAssetManager.Inst.BeginLoadAsset<Sprite>(
        AssetAddressUtility.AtlasedSpriteAddress(AtlasName, $"{SpriteBase}_{index}"), sprite =>
        {
            missing--;
            sprites[index] = sprite;
            if (index == 0) SpriteImage.OverrideSprite = sprite;
        }, this);
}
