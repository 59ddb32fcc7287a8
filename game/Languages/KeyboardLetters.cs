using System;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The page of the on-screen keyboard for a language that isn't written in Latin letters. Chinese has none, because its
/// signs don't fit on keys.
/// </summary>
/// <param name="Name">The label of the key that leads to the page.</param>
/// <param name="Rows">The letters of the four rows, about where a real keyboard has them.</param>
/// <param name="ShiftedRows">The letters under caps lock, where they are others and not just larger.</param>
/// <param name="Join">See <see cref="OnScreenKeyboardUI.Join"/>.</param>
internal sealed record KeyboardLetters(
    string Name,
    string Rows,
    string? ShiftedRows = null,
    Func<string, char, string?>? Join = null
)
{
    public static KeyboardLetters? Of(SystemLanguage language) =>
        language switch
        {
            SystemLanguage.Russian => new("АБВ", "йцукенгшщзхъ фывапролдж ячсмитьбюэ ё-'.,!?№&+"),
            SystemLanguage.Arabic => new("أبت", "ضصثقفغعهخحجد شسيبلاتنمك طئءؤرىةوزظ ذأإآ-'.،!؟"),
            SystemLanguage.Hebrew => new("אבג", "1234567890-' ?!קראטוןםפ שדגכעיחלךף זסבהנמצתץ."),
            SystemLanguage.Thai => new(
                "กขค",
                "ๆไำพะัีรนยบล ฟหกดเ้่าสว ผปแอิืทมใฝ ภถุึคตจขชง",
                "๐\"ฎฑธํ๊ณฯญฐ, ฤฆฏโฌ็๋ษศซ ()ฉฮฺ์?ฒฬฦ ๑๒ู฿๓๔๕๖๗."
            ),
            SystemLanguage.Korean => new(
                "가나다",
                "1234567890-' ㅂㅈㄷㄱㅅㅛㅕㅑㅐㅔ ㅁㄴㅇㄹㅎㅗㅓㅏㅣ. ㅋㅌㅊㅍㅠㅜㅡ,!?",
                "1234567890-' ㅃㅉㄸㄲㅆㅛㅕㅑㅒㅖ ㅁㄴㅇㄹㅎㅗㅓㅏㅣ. ㅋㅌㅊㅍㅠㅜㅡ,!?",
                HangulTyping.Join
            ),
            SystemLanguage.Japanese => new(
                "かな",
                "1234567890ー・ qwertyuiop asdfghjkl。 zxcvbnm、！？",
                Join: KanaTyping.Join
            ),
            _ => null,
        };
}
