namespace Vuro.Engine;

/// <summary>Stand-ins for servers: addresses that the program itself answers, without a network.</summary>
public static class HttpRoutes
{
    private static readonly Dictionary<string, Func<HttpRequest, HttpResponse>> Routes = [];

    static HttpRoutes() => StaticState.OnReset(Routes.Clear);

    /// <summary>Requests to all addresses that begin so are answered by the function, on the main thread.</summary>
    public static void Add(string addressStart, Func<HttpRequest, HttpResponse> answer) => Routes[addressStart] = answer;

    /// <summary>Hands out, takes in and deletes the files of a folder; one that is missing is a 404.</summary>
    public static void AddFolder(string addressStart, string folder)
    {
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        Add(addressStart, request =>
        {
            var path = Path.GetFullPath(Path.Combine(root, Uri.UnescapeDataString(request.Url[addressStart.Length..]).TrimStart('/')));
            switch (request.Method)
            {
                case "GET" when IsThere():
                    return new HttpResponse(request.Url, 200, "", File.ReadAllBytes(path));
                case "PUT" when IsInside():
                    SafeFile.Write(path, request.Body ?? []);
                    return new HttpResponse(request.Url, 201, "", []);
                case "DELETE" when IsThere():
                    File.Delete(path);
                    return new HttpResponse(request.Url, 204, "", []);
                default:
                    return new HttpResponse(request.Url, 404, "Not Found", []);
            }

            bool IsInside() => path.StartsWith(root, StringComparison.Ordinal);
            bool IsThere() => IsInside() && File.Exists(path);
        });
    }

    internal static Func<HttpRequest, HttpResponse>? Find(string address) =>
        Routes.Where(r => address.StartsWith(r.Key, StringComparison.Ordinal)).OrderByDescending(r => r.Key.Length).FirstOrDefault().Value;
}
