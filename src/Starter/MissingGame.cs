using System.Globalization;

namespace Ostrevan.Starter;

/// <summary>Stands here because all other texts lie in the folder that is missing.</summary>
static class MissingGame
{
    public static string Text => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "fr" => "Les fichiers du jeu ne sont pas ici. Décompressez toute l’archive, puis lancez Ostrevan depuis le dossier obtenu.",
        "it" => "Qui mancano i file del gioco. Estrai tutto l’archivio, poi avvia Ostrevan dalla cartella estratta.",
        "de" => "Hier fehlen die Dateien des Spiels. Entpacke das ganze Archiv und starte Ostrevan dann aus dem entpackten Ordner.",
        "es" => "Aquí faltan los archivos del juego. Extrae todo el archivo comprimido y abre Ostrevan desde la carpeta extraída.",
        "pt" => "Os arquivos do jogo não estão aqui. Extraia o arquivo compactado inteiro e abra o Ostrevan na pasta extraída.",
        "ru" => "Здесь нет файлов игры. Распакуйте весь архив и запустите Ostrevan из распакованной папки.",
        "ja" => "ゲームのファイルが見つかりません。アーカイブをすべて展開してから、展開したフォルダーの Ostrevan を起動してください。",
        "ko" => "게임 파일을 찾을 수 없습니다. 압축을 모두 푼 다음, 압축을 푼 폴더에서 Ostrevan을 실행하세요.",
        "zh" => "找不到遊戲檔案。請先將整個壓縮檔解壓縮，再從解壓縮後的資料夾啟動 Ostrevan。",
        _ => "The game's files are missing here. Unpack the whole archive, then start Ostrevan from the unpacked folder.",
    };
}
