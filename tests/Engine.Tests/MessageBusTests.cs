namespace Vuro.Engine.Tests;

public class MessageBusTests : EngineTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void Whoever_listened_at_the_beginning_hears_in_the_order_of_subscription()
    {
        MessageBus.Subscribe("tap", (int n) =>
        {
            heard.Add($"first {n}");
            MessageBus.Unsubscribe<int>("tap", Second);
            MessageBus.Subscribe("tap", (int m) => heard.Add($"late {m}"));
            throw new InvalidOperationException("broken on purpose");
        });
        MessageBus.Subscribe<int>("tap", Second);
        MessageBus.Dispatch("tap", 1);
        MessageBus.Dispatch("nobody", 1);
        Assert.Equal(["first 1", "second 1"], heard);
        Assert.Single(Logged);
        MessageBus.DispatchAny("tap", 2);
        Assert.Equal(["first 2", "late 2"], heard[2..]);
    }

    [Fact]
    public void A_name_is_known_while_somebody_listens_and_has_one_list_of_arguments()
    {
        MessageBus.Subscribe<int>("tap", Second);
        Assert.True(MessageBus.HasSubscribers("tap"));
        Assert.Contains("Second", Assert.Throws<ArgumentException>(() => MessageBus.Dispatch("tap", "text")).Message);
        MessageBus.Unsubscribe<int>("tap", Second);
        MessageBus.Unsubscribe<int>("tap", Second);
        Assert.False(MessageBus.HasSubscribers("tap"));
    }

    [Fact]
    public void A_message_takes_up_to_five_arguments()
    {
        MessageBus.Subscribe<int, string, char>("three", Three);
        MessageBus.Subscribe("four", (int a, int b, int c, int d) => heard.Add($"{a}{b}{c}{d}"));
        MessageBus.Subscribe("five", (int a, int b, int c, int d, string e) => heard.Add($"{a}{b}{c}{d}{e}"));
        MessageBus.Dispatch("three", 1, "2", '3');
        MessageBus.Dispatch("four", 1, 2, 3, 4);
        MessageBus.Dispatch("five", 1, 2, 3, 4, "5");
        MessageBus.Unsubscribe<int, string, char>("three", Three);
        MessageBus.Dispatch("three", 1, "2", '3');
        Assert.Equal(["123", "1234", "12345"], heard);

        void Three(int a, string b, char c) => heard.Add($"{a}{b}{c}");
    }

    [Fact]
    public void Joined_handlers_count_each_and_extensions_like_others()
    {
        Action<int> both = Second;
        both += static _ => throw new InvalidOperationException("broken on purpose");
        both += Second;
        MessageBus.Subscribe("tap", both);
        MessageBus.Subscribe<int>("tap", heard.Note);
        MessageBus.Dispatch("tap", 1);
        MessageBus.DispatchAny("tap", 2);
        Assert.Equal(["second 1", "second 1", "note 1", "second 2", "second 2", "note 2"], heard);
        MessageBus.Unsubscribe("tap", both);
        MessageBus.Unsubscribe<int>("tap", heard.Note);
        Assert.False(MessageBus.HasSubscribers("tap"));
    }

    private void Second(int n) => heard.Add($"second {n}");
}

internal static class Notes
{
    public static void Note(this List<string> heard, int n) => heard.Add($"note {n}");
}
