using System.Net;
using System.Text;
using WebClient = Tabletop.WebClient;
using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

/// <summary>An engine that is stepped by hand, an asset manager on it, an asset server of a few files, and a data folder.</summary>
public sealed class AssetBench : IDisposable
{
    readonly Func<string, string, string, TaskHandle> dialogBefore = ErrorDialog.Show;
    readonly StorageManager storageBefore = StorageManager.Inst;
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("assets");

    public AssetBench()
    {
        Engine = OneGame.Begin();
        StorageManager.Inst = Storage = new StorageManager(folder.FullName);
        ClientAssetManager.Inst?.Deinit();
        Host = Spawn("Host");
        Manager = new ClientAssetManager(new WebClient(Engine.Steps, new AssetServer(this)));
        Manager.Init(Host, forceInitAssetManager: true);
        ErrorDialog.Show = (message, _, button) =>
        {
            Errors.Add($"{button} {message}");
            return Engine.Tasks.Start(PressAsync());
        };
    }

    public Engine Engine { get; }
    public ClientAssetManager Manager { get; }
    public StorageManager Storage { get; }
    public Asker Host { get; }
    public List<string> Errors { get; } = [];

    /// <summary>What the server has, by stored name.</summary>
    public Dictionary<string, string> Files { get; } = [];
    public List<string> Requests { get; } = [];

    public Asker Spawn(string name) => SceneObject.Create(name).AddComponent<Asker>();

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) Engine.Frame(0.1f);
    }

    public void UseManifest(string json)
    {
        Files["manifest"] = json;
        Manager.InitAssetManager("manifest");
        Frames(5);
        Assert.NotNull(Manager.OnlineAssetManifest);
    }

    public void Dispose()
    {
        Manager.Deinit();
        ErrorDialog.Show = dialogBefore;
        StorageManager.Inst = storageBefore;
        folder.Delete(recursive: true);
    }

    static IEnumerator<Wait> PressAsync()
    {
        yield return Wait.NextFrame;
    }

    sealed class AssetServer(AssetBench bench) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var name = request.RequestUri!.Segments[^1];
            bench.Requests.Add(name);
            return Task.FromResult(bench.Files.TryGetValue(name, out var text)
                ? new HttpResponseMessage(HttpStatusCode.OK)
                {
                    Content = new StringContent(text) { Headers = { ContentLength = Encoding.UTF8.GetByteCount(text) } },
                }
                : new HttpResponseMessage(HttpStatusCode.NotFound));
        }
    }
}

/// <summary>Somebody who wants assets.</summary>
public sealed class Asker : VyrnBehaviour;
