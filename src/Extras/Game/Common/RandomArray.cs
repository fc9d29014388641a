namespace Game;

/// <summary>Draws whole numbers by chance that do not repeat the last few.</summary>
public sealed class RandomArray(int min, int max, int numberOfNonRepetitions)
{
    private readonly int _min = min, _max = max;

    // One value must always be left to draw.
    private readonly LimitedList _usageList = new(Math.Min(max - min - 1, numberOfNonRepetitions));

    /// <summary>From the least value to one below the greatest.</summary>
    public int GetValue()
    {
        int value;
        do value = Host.Random.Next(_min, _max);
        while (_usageList.Contains(value));
        _usageList.Add(value);
        return value;
    }

    /// <summary>A value that was taken elsewhere counts as drawn.</summary>
    public void ValueChoosed(int value) => _usageList.Add(value);

    /// <summary>Remembers the latest values, and forgets the oldest for a new one.</summary>
    public sealed class LimitedList(int size)
    {
        private readonly List<int> _array = [];
        private readonly int _size = size;

        public void Add(int value)
        {
            if (_size <= 0) return;
            if (_array.Count == _size) _array.RemoveAt(0);
            _array.Add(value);
        }

        public bool Contains(int value) => _array.Contains(value);
    }
}
