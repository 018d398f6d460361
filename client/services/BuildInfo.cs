/*
 * Gathers the version, the fixed traits of this build and the facts about the machine into one
 * text for the log or a report. Platform, store and build type are constants, while the hardware
 * values are read anew with each call. What can't be found out about the GPU is written as
 * unknown, so the text keeps the same lines on every machine.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Describes this build and the machine it runs on.</summary>
public static class BuildInfo
{
    private const string ProductName = "Emberveil";
    private const string Unknown = "unknown";
    /// <summary>
    /// Binary megabytes: 17,179,869,184 bytes of memory are shown as 16384.
    /// </summary>
    private const int Megabyte = 1024 * 1024;

    public static string Platform => "Desktop";
    public static string Store => "None";
    public static bool IsBeta => false;
    public static bool IsProduction => true;
    public static bool IsDemo => false;
    public static string BuildType => "prod";
    /// <summary>
    /// An assembly version of 2.3.41 gives "2.3 build 41 prod".
    /// </summary>
    public static string VersionString => $"{CurrentBundleVersion.version} build {CurrentBundleVersion.versionCode} {BuildType}";

    /// <summary>
    /// Windows sets this variable; where it is missing, only the architecture is named, such as X64
    /// or Arm64.
    /// </summary>
    private static string Processor => Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>For the start of the log and for problem reports.</summary>
    public static string GetSystemInformationText(bool includeErrorLog)
    {
        // May be null, and a GPU that is known may still not tell its memory, hence the separate
        // fallbacks below.
        var gpu = Screen.Gpu;
        string[] lines =
        [
            $"{ProductName} version {VersionString}",
            $"Platform: {Platform}",
            $"Store: {Store}",
            $"Bundle Identifier: {CurrentBundleVersion.bundleIdentifier}",
            "System Information:",
            $"OS: {RuntimeInformation.OSDescription}",
            $"Device Model: {Platform}",
            $"Screen: {Screen.Size.X}x{Screen.Size.Y}",
            $"GPU: {gpu?.Vendor ?? Unknown}, {gpu?.Name ?? Unknown}",

            // OpenGL knows GPUs by their names only.
            $"GPU ID: {Unknown}, {Unknown}, {gpu?.Version ?? Unknown}",
            $"GPU Memory: {gpu?.Megabytes?.ToString(CultureInfo.InvariantCulture) ?? Unknown}",
            $"Max Texture Size: {gpu?.LargestTexture.ToString(CultureInfo.InvariantCulture) ?? Unknown}",
            $"CPU: {Processor} x{Environment.ProcessorCount}",
            $"RAM: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte}",
            $"Quality Level: {(Screen.Quality == Screen.LowQuality ? 0 : 1)}",
            "Touch Supported: False",
            "Mouse Present: True",
            $"Runtime Platform: {RuntimeInformation.RuntimeIdentifier}",
        ];

        string text = string.Concat(lines.Select(line => line + Environment.NewLine));
        string errors = includeErrorLog ? LogRecorder.GetErrorLogText() : "";
        // The text already ends with a line break, so one more makes the empty line before the
        // heading. Without errors the heading is left out too.
        return errors.Length == 0 ? text : $"{text}{Environment.NewLine}**ERROR LOG:**{Environment.NewLine}{Environment.NewLine}{errors}";
    }
}
