namespace Vuro.Engine.Tests;

public class ListenersTests : EngineTest
{
    private delegate void PlaceHandler(string name, int x, int y);

    private event Action? Plain;
    private event Action<int, string>? Telling;
    private event EventHandler<string>? Sent;
    private PlaceHandler? placed;

    [Fact]
    public void One_that_fails_keeps_an_event_from_nobody()
    {
        Plain.Raise();
        var heard = new List<string>();
        Plain += Fail;
        Telling += (_, _) => Fail();
        Sent += (_, _) => Fail();
        placed += (_, _, _) => Fail();
        Plain += () => heard.Add("plain");
        Telling += (number, word) => heard.Add(word + number);
        Sent += (sender, word) => heard.Add(word + (sender == this));
        placed += (name, x, y) => heard.Add($"{name} {x} {y}");

        Plain.Raise();
        Telling.Raise(7, "told ");
        Sent.Raise(this, "sent ");
        placed.CallEach(static l => l("home", 1, 2));
        placed.CallEach((x: 3, y: 4), static (l, p) => l("away", p.x, p.y));
        Assert.Equal(["plain", "told 7", "sent True", "home 1 2", "away 3 4"], heard);
    }

    private static void Fail() => throw new InvalidOperationException("A listener that fails.");
}
