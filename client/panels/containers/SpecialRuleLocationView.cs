namespace Quillmarsh.Emberveil.View;

/// <summary>Presence that lies on a place which only this spirit has.</summary>
public class SpecialRuleLocationView : LocationView;
