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

    /// <summary>For when one file lacks. Whoever only unpacks the archive again may lose it again.</summary>
    public static string TextWithout(string? file) => $"{Text}\n\n{TakenFile}\n{file}";

    static string TakenFile => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "fr" => "Si un antivirus a retiré ce fichier, autorisez-le d’abord dans l’antivirus :",
        "it" => "Se un antivirus ha rimosso questo file, autorizzalo prima nell’antivirus:",
        "de" => "Hat ein Virenscanner diese Datei entfernt, dann erlaube sie dort zuerst:",
        "es" => "Si un antivirus ha quitado este archivo, permítelo primero en el antivirus:",
        "pt" => "Se um antivírus removeu este arquivo, permita-o primeiro no antivírus:",
        "ru" => "Если этот файл удалил антивирус, сначала разрешите его там:",
        "ja" => "ウイルス対策ソフトがこのファイルを削除した場合は、先にそのソフトで許可してください。",
        "ko" => "백신 프로그램이 이 파일을 지웠다면 먼저 그 프로그램에서 허용하세요.",
        "zh" => "如果是防毒軟體移除了這個檔案，請先在防毒軟體中允許它：",
        _ => "If a virus scanner has taken this file, allow it there first:",
    };
}
