namespace Ostrevan.Client;

/// <summary>Downloads files one after the other. The player hears of a failure and can try again a few times.</summary>
sealed class DownloadQueue(Engine engine, WebClient web)
{
    public const int MAX_RETRY_ATTEMPTS = 5, NO_MORE_RETRIES_ERROR_CODE = 999;

    const string LocalFolderVariable = "TWJ_LOCAL_ASSETS_FOLDER";

    readonly LoaderQueue loaders = new(engine, web);
    /// <summary>The first one is under way.</summary>
    readonly List<DownloadRequest> jobs = [];

    public TaskHandle Add(DownloadRequest request)
    {
        if (Environment.GetEnvironmentVariable(LocalFolderVariable) is not { Length: > 0 } folder)
            return engine.Tasks.Start(DownloadAsync(request));
        request.OnComplete(ReadLocal(request.Url.Replace(ClientServerManager.DATA_SERVER_ASSETS_URL, folder, StringComparison.Ordinal)));
        return default;
    }

    /// <summary>For developers who work on the files themselves. Empty when the file cannot be read.</summary>
    static ObjectDictionary ReadLocal(string path)
    {
        try
        {
            var bytes = File.ReadAllBytes(path).StripByteOrderMark()!;
            return new ObjectDictionary("text", System.Text.Encoding.UTF8.GetString(bytes), "bytes", bytes);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Debug.LogException(exception);
            return new ObjectDictionary();
        }
    }

    IEnumerator<Wait> DownloadAsync(DownloadRequest request)
    {
        Debug.Log("Downloading: " + request.Url);
        jobs.Add(request);
        try
        {
            yield return Wait.While(() => jobs[0] != request, mayLast: true);
            for (var retries = 0; retries < MAX_RETRY_ATTEMPTS; retries++)
            {
                ObjectDictionary? result = null;
                var loader = CreateLoader(request, answer => result = answer);
                for (var task = loaders.Load(loader); task.IsRunning;)
                {
                    if (request.ProgressRef != null) request.ProgressRef.value = loader.Progress;
                    yield return Wait.NextFrame;
                }
                var problem = Complete(request, result, retries);
                if (problem == null) yield break;
                yield return Wait.For(problem.Show());
            }
        }
        finally
        {
            jobs.Remove(request);
        }
        request.OnError?.Invoke(new ObjectDictionary("errorCode", NO_MORE_RETRIES_ERROR_CODE));
    }

    static URLLoader CreateLoader(DownloadRequest request, URLLoader.RequestCompleteCallback onComplete)
    {
        var loader = new URLLoader(
            request.Url, request.FilePath == null ? "application/json" : "application/octet-stream", filePath: request.FilePath);
        loader.SetCallback(URLLoader.CallbackType.Complete, onComplete);
        return loader;
    }

    /// <summary>Hands a good answer over. Otherwise says what to tell the player.</summary>
    static Problem? Complete(DownloadRequest request, ObjectDictionary? result, int retries)
    {
        result ??= new ObjectDictionary("error", "The server has timed out");
        if (result.GetString("error") is { Length: > 0 } error)
            return new Problem("[ERROR]", $"{result.GetInt("responseCode")}: {Text("[CONNECTION_ERROR]")}\n"
                + $"{Text("[ERROR_CODE]", $"{request.FailedErrorCode:0000} - {retries:0000}")}\n\n{error}");
        try
        {
            request.OnComplete(result);
            return null;
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return new Problem("[ALERT_1]", $"{Text("[ALERT_1_DESCRIPTION]")}\n{Text("[ERROR_CODE]", $"{request.FailedErrorCode:0000}")}");
        }
    }

    static string Text(string key, params object?[] args) => GameServices.Texts.GetText(key, args);

    sealed record Problem(string Title, string Message)
    {
        public TaskHandle Show() => ErrorDialog.Show(Message, Title, "[RETRY]");
    }
}
