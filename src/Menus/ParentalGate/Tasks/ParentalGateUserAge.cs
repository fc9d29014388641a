namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

/// <summary>How old somebody becomes this year, and whether that is the age of a grown-up.</summary>
public sealed class ParentalGateUserAge(int birthYear)
{
    public const int MinAge = 16, MaxAge = 120;

    public int BirthYear { get; } = birthYear;
    public int CurrentYear { get; } = Time.Clock.GetUtcNow().Year;
    public int Age => CurrentYear - BirthYear;
    public bool AgeIsValid => Age is >= MinAge and <= MaxAge;

    public override string ToString() => $"""
        --- Input values ---
        {nameof(BirthYear)}: {BirthYear}

        --- Generated values ---
        {nameof(CurrentYear)}: {CurrentYear}
        {nameof(Age)}: {Age}
        {nameof(AgeIsValid)}: {AgeIsValid}

        --- Value limits ---
        {nameof(MinAge)}: {MinAge} (born in {CurrentYear - MinAge})
        {nameof(MaxAge)}: {MaxAge} (born in {CurrentYear - MaxAge})

        """;
}
