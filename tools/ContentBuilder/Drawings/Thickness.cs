namespace Vuro.ContentBuilder.Drawings;

/// <summary>Measures how thick an area is along its edge.</summary>
public static class Thickness
{
    /// <summary>Half the way from each point of a ring straight across to the next edge; nothing at the tip of a thorn.</summary>
    public static float[] RoomAlong(Vector2[] ring, Region.Piece piece)
    {
        var room = new float[ring.Length];
        for (var i = 0; i < ring.Length; i++)
        {
            var coming = Vector2.Normalize(ring[i] - ring[(i + ring.Length - 1) % ring.Length]);
            var going = Vector2.Normalize(ring[(i + 1) % ring.Length] - ring[i]);
            // Rings run so that the area lies to the right, with y down: on the side of (y, -x).
            var inward = new Vector2(coming.Y + going.Y, -coming.X - going.X);
            var isTip = Vector2.Dot(coming, going) < -0.5f && Vector2.Dot(going, new Vector2(coming.Y, -coming.X)) > 0;
            room[i] = isTip ? 0 : WayAcross(ring[i], Vector2.Normalize(inward), piece) / 2;
        }
        return room;
    }

    private static float WayAcross(Vector2 start, Vector2 way, Region.Piece piece)
    {
        const float tooNear = 1e-3f;
        var nearest = float.MaxValue;
        foreach (var ring in piece.Rings)
            for (int i = 0, j = ring.Length - 1; i < ring.Length; j = i++)
            {
                var (a, side) = (ring[j] - start, ring[i] - ring[j]);
                var across = way.X * side.Y - way.Y * side.X;
                if (across == 0) continue;
                var distance = (a.X * side.Y - a.Y * side.X) / across;
                var along = (a.X * way.Y - a.Y * way.X) / across;
                if (distance > tooNear && distance < nearest && along is >= 0 and <= 1) nearest = distance;
            }
        return nearest;
    }
}
