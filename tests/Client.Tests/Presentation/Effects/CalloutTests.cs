using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

public sealed class CalloutTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    /// <summary>Also the second time, when it has closed before.</summary>
    [Theory]
    [InlineData(new[] { 100f, 200f, 300f }, 20, 300)]
    [InlineData(new float[0], 20, 50)]
    public void ACalloutOpensToTheSizeOfTheMatchAndTellsWhenItHasBeenRead(float[] widths, int bonus, float expected)
    {
        var template = new Template<MatchCalloutEffect>("Callout", () =>
        {
            var callout = new MatchCalloutEffect
            {
                Label = Kit.Text(""), EffectCanvasGroup = new CanvasGroup(),
                BonusGemAmountSizes = [.. widths.Select(width => new Vector2(width, 10))],
            };
            _ = new SceneObject("Callout", new RectTransform { SizeDelta = new Vector2(50, 10) })
            {
                callout, callout.EffectCanvasGroup, callout.Label.Object, new PoolableObject(),
            };
            return callout;
        });
        for (var round = 1; round <= 2; round++)
        {
            var callout = ObjectPoolController.Instantiate(template).GetComponent<MatchCalloutEffect>()!;
            var isRead = false;
            callout.BeginPlayEffect("", Color.White, bonus, () => isRead = true);
            bench.Frames(4);
            Assert.Equal((expected, 1, false), (callout.Rectangle!.SizeDelta.X, callout.EffectCanvasGroup.Alpha, isRead));
            bench.Frames(4);
            Assert.Equal((true, true), (isRead, callout.Object.ActiveSelf));
            bench.Frames(4);
            Assert.False(callout.Object.ActiveSelf);
        }
    }

    [Fact]
    public void ACalloutIsNeverNarrowerThanItsText()
    {
        var callout = ObjectPoolController.Instantiate(FlyingTexts.MatchCallout()).GetComponent<MatchCalloutEffect>()!;
        callout.BeginPlayEffect("A word that is far too long for a match of three", Color.White, bonusGemAmount: 0);
        bench.Frames(4);
        Assert.True(callout.Rectangle!.SizeDelta.X > callout.Label.Measure(null).X);
    }

    /// <summary>Also beside the outermost gems of an upright window.</summary>
    [Theory]
    [InlineData(-373)]
    [InlineData(373)]
    public void ACalloutStaysInTheWindow(float place)
    {
        var window = new RectTransform { SizeDelta = new Vector2(1080, 1920) };
        new SceneObject("Window", window).Awaken();
        var callout = ObjectPoolController.Instantiate(FlyingTexts.MatchCallout(), window).GetComponent<MatchCalloutEffect>()!;
        callout.Transform.LocalPosition = new Vector3(place, 0, 0);
        callout.BeginPlayEffect("+1 au prochain tour", Color.White, bonusGemAmount: 1);
        bench.Frames(4);
        var (open, room) = (callout.Rectangle!.GetWorldArea(), window.GetWorldArea());
        Assert.True(open.X >= room.X && open.Right <= room.Right, $"{open} in {room}");
    }

    /// <summary>Light that would have set out from it does so now.</summary>
    [Fact]
    public void ACalloutThatMakesRoomTellsAtOnceThatItHasBeenRead()
    {
        var callout = ObjectPoolController.Instantiate(FlyingTexts.MatchCallout()).GetComponent<MatchCalloutEffect>()!;
        var timesRead = 0;
        callout.BeginPlayEffect("Three", Color.White, bonusGemAmount: 0, () => timesRead++);
        bench.Frames(2);
        callout.Close();
        Assert.Equal((1, true), (timesRead, callout.Object.ActiveSelf));
        bench.Frames(4);
        callout.Close();
        Assert.Equal((1, false), (timesRead, callout.Object.ActiveSelf));
    }

    [Fact]
    public void WhoeverWaitsForAChestGoesOnWhenTheLidIsUp()
    {
        var chest = new RewardChest { ChestAnimator = new Animator() };
        new SceneObject("Chest") { chest, chest.ChestAnimator }.Awaken();
        var wait = chest.BeginWaitForAnimationToFinish();
        Assert.Equal(wait, chest.BeginWaitForAnimationToFinish());
        bench.Frames(7);
        Assert.True(wait.IsRunning);
        chest.AnimEventOpen();
        Assert.False(wait.IsRunning);
    }
}
