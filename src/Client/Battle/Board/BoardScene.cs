using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The board of a game of gems with the camera that draws it. It stands far away from the world.</summary>
static class BoardScene
{
    const float Cell = PuzzleBoardDisplay.DEFAULT_GEM_UNIFORM_SCALE;
    const int Seen = 1 << RenderLayers.Interface3D;

    static readonly Vector3 farAway = new(0, -500, 0);

    public static (SceneObject Scene, PuzzleBoardDisplay Board, Camera Camera) Build()
    {
        // Without a picture to draw into it would fill the window; the picture switches it on.
        var camera = new Camera
        {
            Enabled = false, OrthographicSize = 3 * Cell, LayerMask = Seen, Near = 0.1f, Far = 20, DrawsEveryFrame = true,
        };
        var mesh = Sheet("Shade", new Vector2(7, 6) * Cell, Color.Black.WithAlpha(0));
        var filter = Sheet("Filter", new Vector2(20, 20) * Cell, Color.Black.WithAlpha(0.55f));
        var gems = new SceneObject("Gems");
        var pools = new SceneObject("Pools");
        var middle = new SceneObject("Board")
        {
            new SceneObject("Shade", new Transform { LocalPosition = new Vector3(0, 0, 1) }) { mesh },
        };
        // In front of the gems, so that only lifted ones can be seen and touched.
        var block = new SceneObject("Filter", new Transform { LocalPosition = new Vector3(0, 0, -0.3f) })
        {
            new SceneObject("Veil") { filter }, new BoxCollider { Size = new Vector3(new Vector2(20, 20) * Cell, 0.01f) },
        };
        var board = new PuzzleBoardDisplay
        {
            ViewCamera = camera, GemBoardMesh = mesh, PuzzleGemPrefab = new Template<PuzzleGem>("PuzzleGem", BuildGem),
            PuzzleGemParent = gems.Transform, GemBoardTransform = middle.Transform, PooledObjectsParent = pools.Transform,
            BoardFilterBlock = block, Effects = GemEffects.Create(),
        };
        var scene = new SceneObject("PuzzleBoard", new Transform { LocalPosition = farAway }) { board, middle, gems, pools, block };
        scene.SetLayerDown(RenderLayers.Interface3D);
        block.Layer = RenderLayers.Colliders3D;
        scene.Add(
            new SceneObject(ClientConstants.CameraTag3DUI, new Transform { LocalPosition = new Vector3(0, 0, -10) })
            {
                camera, new ReferenceHandle(),
            });
        camera.Object.Tag = InputHandler3DUI.CameraTag;
        return (scene, board, camera);
    }

    static MeshRenderer Sheet(string name, Vector2 size, Color color)
    {
        var half = size / 2;
        var front = -Vector3.UnitZ;
        var mesh = new Mesh(name,
        [
            new(new Vector3(-half, 0), front, Vector2.Zero), new(new Vector3(-half.X, half.Y, 0), front, Vector2.Zero),
            new(new Vector3(half, 0), front, Vector2.Zero), new(new Vector3(half.X, -half.Y, 0), front, Vector2.Zero),
        ], [0, 1, 2, 0, 2, 3]);
        return new MeshRenderer { Mesh = mesh, ThrowsShadow = false, Surface = new Surface(color, Shading.Plain, IsVeil: true) };
    }

    static PuzzleGem BuildGem()
    {
        var model = new SceneObject("Model");
        var level = new WorldLabel();
        var multiplier = new WorldLabel();
        var gem = new PuzzleGem { ModelParent = model.Transform, BigLevelLabel = level, MultiplierLabel = multiplier };
        _ = new SceneObject("PuzzleGem", new Transform { LocalScale = new Vector3(Cell) })
        {
            gem, new BoxCollider(), new PoolableObject { MaxPoolSize = 160, PreloadCount = 48 }, model,
            Write(level, new Vector3(0.26f, -0.26f, -0.2f)), Write(multiplier, new Vector3(0.24f, 0.27f, -0.2f)),
        };
        gem.Object.SetLayerDown(RenderLayers.Interface3D);
        gem.Object.Layer = RenderLayers.Colliders3D;
        return gem;
    }

    static SceneObject Write(WorldLabel label, Vector3 place) =>
        new("Label", new Transform { LocalPosition = place, LocalScale = new Vector3(0.4f) }) { label };
}
