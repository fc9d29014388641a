namespace Game;

/// <summary>The pop-ups of the home screen.</summary>
public enum UnitType { PrivacyBanner = 0, Questionnaire = 1 }
