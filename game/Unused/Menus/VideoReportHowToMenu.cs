/*
 * Shows three steps, each with a title and a tip, and reports the player's answer through one
 * callback. The callback also receives the menu, so its owner knows which one to remove.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>Explains how to report a fault with a recording. Its owner removes it.</summary>
public class VideoReportHowToMenu : Menu<VideoReportHowToMenuUI>
{
    public const string AssetPath = "UI/VideoReportHowToMenu";

    /// <summary>
    /// The check sits in the base argument because that is evaluated before the base constructor
    /// runs, so a null callback throws before a menu is built.
    /// </summary>
    public VideoReportHowToMenu(Callback callback)
        : base(callback is null ? throw new ArgumentNullException(nameof(callback)) : AssetPath)
    {
        UI.accept.Clicked += () => callback(this, true);
        UI.cancel.Clicked += () => callback(this, false);
        SetText(UI.accept, "menu_accept");
        SetText(UI.cancel, "menu_cancel");
        Set(UI.menuTitle, "form_reporthowto_menu_title");
        Set(UI.step1Title, "form_reporthowto_step1");
        Set(UI.step2Title, "form_reporthowto_step2");
        Set(UI.step3Title, "form_reporthowto_step3");
        Set(UI.step1TipText, "form_reporthowto_step1_tip");
        Set(UI.step2TipText, "form_reporthowto_step2_tip");
        Set(UI.step3TipText, "form_reporthowto_step3_tip");
    }

    public delegate void Callback(VideoReportHowToMenu sender, bool accepted);
}
