using System.Globalization;

namespace Ostrevan.Desktop;

/// <summary>Stands here because the other texts are read once there is a window.</summary>
static class MissingWindow
{
    public static string Text => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "fr" => "Le jeu ne peut pas ouvrir sa fenêtre : il lui faut une session de bureau et un pilote graphique avec OpenGL 3.3.",
        "it" => "Il gioco non può aprire la sua finestra: servono una sessione desktop e un driver grafico con OpenGL 3.3.",
        "de" => "Das Spiel kann sein Fenster nicht öffnen: Es braucht eine Desktopsitzung und einen Grafiktreiber mit OpenGL 3.3.",
        "es" => "El juego no puede abrir su ventana: necesita una sesión de escritorio y un controlador gráfico con OpenGL 3.3.",
        "pt" => "O jogo não consegue abrir sua janela: precisa de uma sessão de desktop e de um driver gráfico com OpenGL 3.3.",
        "ru" => "Игра не может открыть окно: нужны рабочий стол и драйвер видеокарты с OpenGL 3.3.",
        "ja" => "ゲームのウィンドウを開けません。デスクトップ環境と、OpenGL 3.3 に対応したグラフィックドライバーが必要です。",
        "ko" => "게임 창을 열 수 없습니다. 데스크톱 세션과 OpenGL 3.3을 지원하는 그래픽 드라이버가 필요합니다.",
        "zh" => "無法開啟遊戲視窗。需要桌面環境，以及支援 OpenGL 3.3 的顯示卡驅動程式。",
        _ => "The game cannot open its window: it needs a desktop session and a graphics driver with OpenGL 3.3.",
    };
}
