namespace Vuro.Engine.Tests;

public class ServiceContainerTests : EngineTest
{
    private static readonly List<string> Order = [];

    public ServiceContainerTests() => Order.Clear();

    public interface IGreeter { string Name { get; } }
    public sealed class Plain : IGreeter { public string Name => "plain"; }
    public sealed class Other : IGreeter { public string Name => "other"; }
    public sealed record Tag(string Text);

    public sealed class First(IEnumerable<IGreeter> all, Tag tag) : IInitializable
    {
        public IEnumerable<IGreeter> All => all;
        public Tag Tag => tag;
        public void Initialize() => Order.Add("first init");
    }

    public sealed class Second : IInitializable
    {
        public Second([Id("b")] IGreeter named) => Order.Add($"second made with {named.Name}");
        public void Initialize() => Order.Add("second init");
    }

    public sealed class Eager { public Eager() => Order.Add("eager"); }

    public class Widget : Behaviour
    {
        [Inject] private readonly First? first = null;
        [Inject(Optional = true)] private readonly Widget? absent = null;
        public string Seen = "";
        private void Construct(Tag tag, [Id("b")] IGreeter named) => Seen = $"{tag.Text} {named.Name} {first != null} {absent == null}";
    }

    public sealed class Choosy(Tag tag, string word, IReadOnlyList<IGreeter> all, [Id("nobody")] IGreeter? absent = null, int count = 3)
    {
        public Choosy(Eager eager) : this(new Tag(eager.ToString()!), "short", []) { }

        public string Seen => $"{tag.Text} {word} {all.Count} {absent == null} {count}";
    }

    public sealed class Chicken(Egg egg) { public Egg Egg => egg; }
    public sealed class Egg(Chicken chicken) { public Chicken Chicken => chicken; }

    public abstract class Closing : IDisposable { public void Dispose() => Order.Add($"{GetType().Name} ends"); }
    public sealed class Lent : Closing;
    public sealed class Wall : Closing;
    public sealed class Roof(Wall wall) : Closing { public Wall Wall => wall; }

    private static ServiceContainer Make()
    {
        var container = new ServiceContainer();
        container.Bind<IGreeter>().To<Plain>();
        container.Bind<First>();
        container.Bind<Second>();
        container.Bind<Eager>().AtStart();
        container.Bind<IGreeter>().To<Other>();
        container.Bind<IGreeter>().To<Other>().WithId("b");
        container.BindPerConsumer(type => new Tag(type.Name));
        container.Start();
        return container;
    }

    [Fact]
    public void Services_are_made_then_initialised_in_binding_order()
    {
        using var container = Make();
        Assert.Equal(["second made with other", "eager", "first init", "second init"], Order);
        var first = container.Resolve<First>();
        Assert.Equal(["plain", "other"], first.All.Select(g => g.Name));
        Assert.Equal("First", first.Tag.Text);
        Assert.Same(first, container.Resolve<First>());
    }

    [Fact]
    public void Components_get_their_services_before_they_wake()
    {
        using var container = Make();
        Components.Inject = container.Inject;
        var widget = new SceneObject("w").AddComponent<Widget>();
        Assert.Equal("Widget other True True", widget.Seen);
        Assert.Equal(widget.Seen, widget.Object.Copy().GetComponent<Widget>()!.Seen);
    }

    [Fact]
    public void Classes_that_are_not_bound_are_made_by_the_longest_constructor_that_can_be_called()
    {
        using var container = Make();
        Assert.Equal("Choosy long 2 True 3", container.Create<Choosy>("long").Seen);
        Assert.EndsWith("Eager short 0 True 3", container.Create<Choosy>().Seen);
        Assert.Contains("'Text'", Assert.ThrowsAny<Exception>(() => container.Create<Tag>()).Message);
    }

    [Fact]
    public void A_child_container_adds_to_its_parent()
    {
        using var container = Make();
        using var child = new ServiceContainer(container);
        child.Bind<Widget>().ToNewObject<Widget>("home");
        child.Start();
        Assert.Equal("home", child.Resolve<Widget>().Object.Name);
        Assert.Same(container.Resolve<First>(), child.Resolve<First>());
        Assert.False(container.IsBound<Widget>());
    }

    [Fact]
    public void What_needs_itself_is_named_and_what_nobody_binds_too()
    {
        var container = new ServiceContainer();
        container.Bind<Chicken>().AtStart();
        container.Bind<Egg>();
        Assert.Contains("Chicken needs itself", Assert.Throws<InvalidOperationException>(container.Start).Message);
        Assert.Contains("IGreeter with the id 'c'", Assert.Throws<InvalidOperationException>(() => container.Resolve<IGreeter>("c")).Message);
    }

    [Fact]
    public void Services_end_with_their_container_the_last_one_first_and_those_of_others_go_on()
    {
        var container = new ServiceContainer();
        container.BindInstance(new Lent());
        container.Bind<Roof>().AtStart();
        container.Bind<Wall>();
        container.Start();
        using (var child = new ServiceContainer(container))
        {
            child.Start();
            Assert.Same(container.Resolve<Wall>(), child.Resolve<Roof>().Wall);
        }
        Assert.Empty(Order);
        container.Dispose();
        Assert.Equal(["Roof ends", "Wall ends"], Order);
        Assert.Throws<InvalidOperationException>(() => container.Resolve<Lent>());
    }

    [Fact]
    public void Threads_that_ask_at_the_same_time_get_the_same_service()
    {
        var (container, made) = (new ServiceContainer(), 0);
        container.Bind<Tag>().ToFactory(_ =>
        {
            Thread.Sleep(20);
            return new Tag($"{++made}");
        });
        container.Start();
        var seen = new Tag[4];
        Parallel.For(0, seen.Length, i => seen[i] = container.Resolve<Tag>());
        Assert.All(seen, tag => Assert.Same(seen[0], tag));
    }
}
