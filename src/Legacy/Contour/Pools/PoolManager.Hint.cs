using System.Globalization;

namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class PoolManager
{
    /// <summary>What a scene wants of a pool; only the values that are set count.</summary>
    public struct Hint
    {
        public int Capacity;
        public bool CapacityIsSet;
        public float Decay;
        public bool DecayIsSet;
        public bool Clear;
        public bool ClearIsSet;

        /// <summary>Changes what the text names, as in "capacity=4, decay=2.5"; a value that cannot be read unsets it.</summary>
        public void Parse(string text)
        {
            foreach (var item in (text ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = item.Split('=');
                var value = parts.Length > 1 ? parts[1].Trim() : "";
                switch (parts[0].Trim().ToLowerInvariant())
                {
                    case "capacity":
                        CapacityIsSet = int.TryParse(value, CultureInfo.InvariantCulture, out Capacity);
                        break;
                    case "decay":
                        DecayIsSet = float.TryParse(value, CultureInfo.InvariantCulture, out Decay);
                        break;
                    case "clear":
                        ClearIsSet = bool.TryParse(value, out Clear);
                        break;
                }
            }
        }

        public override readonly string ToString()
        {
            var parts = new List<string>();
            if (CapacityIsSet) parts.Add($"Capacity={Capacity}");
            if (DecayIsSet) parts.Add(string.Create(CultureInfo.InvariantCulture, $"Decay={Decay}"));
            if (ClearIsSet) parts.Add($"Clear={Clear}");
            return $"Hints{{{string.Join(", ", parts)}}}";
        }
    }
}
