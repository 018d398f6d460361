/*
 * Holds one condition of the tutorial's script and tests it against the running game. The
 * constructor reads every value once from a JSON entry, and nothing changes afterwards, so the
 * answer depends only on the game and on what the interface reports. IsApplicable joins the tests
 * of spirit, island, prompts and powers with "and", each letting through what the script leaves
 * out. A named part of the interface replaces that whole answer.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>When a moment of the tutorial starts or ends. Numbers must be met exactly; what isn't named doesn't matter.</summary>
public sealed class TutorialCondition
{
    internal TutorialCondition(JsonElement entry)
    {
        IsInitial = entry.GetFlag("initial");
        Energy = entry.GetCount("energy");
        HandCount = entry.GetCount("handCount");
        PlayedCount = entry.GetCount("playedCount");
        PresenceOnIsland = entry.GetCount("presenceOnIsland");
        ZezirOnIsland = entry.GetCount("zezirOnIsland");
        BlightOnIsland = entry.GetCount("blightOnIsland");
        InvadersOnIsland = entry.GetCount("invadersOnIsland");
        Activation = entry.GetText("activation");
        NoActivation = entry.GetText("noActivation");
        PowersUsed = entry.GetTexts("powersUsed") ?? [];
        // An element name that the enumeration doesn't know throws a FormatException here, which
        // ends the reading of the script. Counts lose their fraction: 2.9 becomes 2.
        Elements = entry.GetTable("elements", static number => (int)number.GetSingle()).Select(static pair => (ScriptValues.ReadName<ElementType>(pair.Key), pair.Value)).ToList();
        FearGenerated = entry.GetCount("fearGenerated");
        DefenseOnIsland = entry.GetCount("defenseOnIsland");
        UsedInterface = entry.GetText("usedInterface");
    }

    /// <summary>Only when a state is entered; all others only later.</summary>
    public bool IsInitial { get; }

    // Of the first spirit.
    public int? Energy { get; }
    public int? HandCount { get; }
    public int? PlayedCount { get; }
    public int? PresenceOnIsland { get; }
    public IReadOnlyList<(ElementType Type, int Count)> Elements { get; }

    public int? ZezirOnIsland { get; }
    public int? BlightOnIsland { get; }
    public int? InvadersOnIsland { get; }
    public int? FearGenerated { get; }
    public int? DefenseOnIsland { get; }

    /// <summary>A part of the identity of a prompt that is on offer.</summary>
    public string? Activation { get; }
    public string? NoActivation { get; }

    /// <summary>In this turn.</summary>
    public IReadOnlyList<string> PowersUsed { get; }

    /// <summary>A part of the screen that the player has opened or closed. Nothing else counts then.</summary>
    public string? UsedInterface { get; }

    /// <summary>
    /// Without a named part the comparison is null == true, which gives false. Upper and lower case
    /// matter.
    /// </summary>
    public bool AwaitsClosing => UsedInterface?.StartsWith("Close", StringComparison.Ordinal) == true;

    /// <param name="gc">None leaves the game out of it.</param>
    /// <param name="first">The state has just been entered.</param>
    public bool IsApplicable(GameController? gc, bool first)
    {
        // Both must agree: a condition with the flag fails on later checks, and one without it
        // fails on entry. A false result also skips the tests of the game below.
        bool result = first == IsInitial;

        if (gc == null)
            Log.Debug("IsApplicable game controller is null");
        else
            result = result && HasSpirit(gc.SpiritControllers[0]) && HasIsland(gc) && HasActivations(gc) && PowersUsed.All(power => HasBeenUsed(gc, power));

        // This overwrites the result instead of adding to it, so neither the moment of entry nor
        // the numbers of the game matter here. It must stay after them.
        if (!string.IsNullOrEmpty(UsedInterface))
            result = TutorialManager.HasInterfaceBeenUsed(UsedInterface);

        Log.Debug("IsApplicable result: " + result);
        return result;
    }

    private bool HasSpirit(SpiritController spirit) =>
        Fits(Energy, spirit.Energy)
        && Fits(HandCount, spirit.Hand.CardControllers.Count())
        && Fits(PlayedCount, spirit.PlayArea.CardControllers.Count())
        && Fits(PresenceOnIsland, spirit.PresenceOnIsland.Count())
        && Elements.All(element => spirit.Elements[element.Type] == element.Count);

    private bool HasIsland(GameController gc) =>
        Fits(ZezirOnIsland, Count(gc, static piece => piece.IsZezir))
        && Fits(BlightOnIsland, Count(gc, static piece => piece.IsBlight))
        && Fits(InvadersOnIsland, Count(gc, static piece => piece.IsInvader))
        && Fits(FearGenerated, gc.FearGenerated)
        && (DefenseOnIsland == null || DefenseOnIsland == gc.IslandController.LandControllers.Sum(static land => land.DefenseValue));

    /// <summary>
    /// An empty text counts as not named. If both are named, one prompt must contain the first
    /// fragment and none may contain the second.
    /// </summary>
    private bool HasActivations(GameController gc) =>
        (string.IsNullOrEmpty(Activation) || IsOffered(gc, Activation)) && (string.IsNullOrEmpty(NoActivation) || !IsOffered(gc, NoActivation));

    /// <summary>
    /// Zero is a real demand, unlike null: a wanted 0 fits only an actual 0.
    /// </summary>
    private static bool Fits(int? wanted, int actual) => wanted == null || wanted == actual;

    /// <summary>
    /// Pieces that are off the island are left out, whatever their kind.
    /// </summary>
    private static int Count(GameController gc, Func<PieceController, bool> which) => gc.PieceControllers.Count(piece => piece.IsOnIsland && which(piece));

    private static bool IsOffered(GameController gc, string fragment) =>
        gc.Activations.Any(activation => activation.Identifier.Contains(fragment, StringComparison.Ordinal));

    private static bool HasBeenUsed(GameController gc, string identifier)
    {
        if (gc.FindPowerController(identifier) is { } power)
            return gc.HasPowerBeenUsedThisTurn(power);

        // An unknown power counts as used, so a wrong identifier in the script leaves a warning
        // but doesn't hold up the tutorial.
        Log.Warning("Power not found: " + identifier);
        return true;
    }
}
