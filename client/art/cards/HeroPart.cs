namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>One outline of a hero.</summary>
internal readonly record struct HeroPart(HeroRole Role, Shape Shape, double Opacity);
