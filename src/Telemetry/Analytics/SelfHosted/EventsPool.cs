using System.Collections;
using System.Text;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service.Pool;

/// <summary>
/// Sends one record after the other. A server that cannot be reached, or has trouble of its own, is asked again, at longer
/// and longer intervals; a record that it refuses is given up.
/// </summary>
public sealed class EventsPool
{
    private const int LongestWait = 144;

    private readonly ILog log = LogFactory.CreateFor<EventsPool>();
    private readonly Queue<SendEventInfo> events = new();
    private readonly FibonacciMeasure fibonacciMeasure = new() { Max = LongestWait };
    private bool initialized;

    private sealed record SendEventInfo(
        string Url, IReadOnlyDictionary<string, string> Data, IReadOnlyDictionary<string, string> Headers, Action<bool> Callback);

    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        RoutineHelper.StartRoutine(SendAll());
    }

    /// <param name="callback">Told once whether the server has taken the record, when it was taken or given up.</param>
    public void AddEvent(string url, IReadOnlyDictionary<string, string> data, IReadOnlyDictionary<string, string> headers, Action<bool> callback) =>
        events.Enqueue(new SendEventInfo(url, data, headers, callback));

    private IEnumerator SendAll()
    {
        while (true)
        {
            if (!events.TryPeek(out var next) || !Host.IsNetworkReachable)
            {
                yield return null;
                yield return null;
                continue;
            }
            var answer = Send(next);
            while (answer() == null) yield return null;

            var status = Judge(next, answer()!);
            if (status is EventSenderStatusEnum.NetworkError or EventSenderStatusEnum.ServerInternalError)
            {
                yield return Wait.Seconds(fibonacciMeasure.Increment());
                continue;
            }
            events.Dequeue();
            next.Callback.Raise(status == EventSenderStatusEnum.Success);
            fibonacciMeasure.Reset();
            yield return null;
        }
    }

    /// <returns>What tells the answer once it has come.</returns>
    private Func<HttpResponse?> Send(SendEventInfo info)
    {
        log.Debug(new RequestText(info));
        var request = new HttpRequest(info.Url, "POST") { Form = [.. info.Data], IdleTimeout = TimeSpan.FromSeconds(15) };
        foreach (var (name, value) in info.Headers) request.Headers[name] = value;
        HttpResponse? response = null;
        request.Send(answer => response = answer);
        return () => response;
    }

    private EventSenderStatusEnum Judge(SendEventInfo info, HttpResponse response)
    {
        // Logs may be kept, and how a child plays is nobody's business.
        var fields = Host.IsDebugBuild ? string.Join('\n', info.Data.Select(static f => $"{f.Key}={f.Value}")) : "";
        if (!response.IsError)
        {
            log.Debug("code {0} : text {1}{2}{3}", response.StatusCode, response.Text, "\n", fields);
            return EventSenderStatusEnum.Success;
        }
        // Trouble of the server is no error of this program.
        log.Warning("{0}: {1} {2} {3}  request: {4}{5}{6}", response.StatusCode, response.Error, "\n", response.Text, info.Url, "\n", fields);
        return response.StatusCode switch
        {
            0 => EventSenderStatusEnum.NetworkError,
            >= 500 and <= 599 => EventSenderStatusEnum.ServerInternalError,
            _ => EventSenderStatusEnum.RequestError,
        };
    }

    /// <summary>Put together only when somebody reads the log.</summary>
    private sealed record RequestText(SendEventInfo Info)
    {
        public override string ToString()
        {
            var text = new StringBuilder(Info.Data.GetValueOrDefault("event_name")).Append("Args:");
            foreach (var (name, value) in Info.Data) text.Append($"\n    {name}:\t{value}");
            text.Append("\nHeaders:");
            foreach (var (name, value) in Info.Headers) text.Append($"\n    {name}:\t{value}");
            return text.ToString();
        }
    }
}

/// <summary>How an attempt to send a record ended.</summary>
public enum EventSenderStatusEnum { None = 0, Success = 1, NetworkError = 2, ServerInternalError = 3, RequestError = 4 }

/// <summary>Waiting times that grow: 1, 2, 4, 7, 11 and so on, and 2, 4, 7 after a reset.</summary>
public sealed class FibonacciMeasure
{
    private int counter;

    public int Value { get; private set; } = 1;

    /// <summary>Times stay below this. Without it they begin anew when no number is large enough any more.</summary>
    public int Max { get; init; } = int.MaxValue;

    public int Increment()
    {
        var next = Value + (long)counter;
        if (next > int.MaxValue)
        {
            Reset();
            return Value;
        }
        if (next >= Max) return Value;
        counter++;
        return Value = (int)next;
    }

    public void Reset() => Value = counter = 1;
}
