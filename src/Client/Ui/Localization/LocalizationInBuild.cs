using static Velmorin.Client.Ui.SystemLanguage;

namespace Velmorin.Client.Ui;

/// <summary>
/// The few texts that may be needed before the sheets are loaded, in the language that the player chose; before that, in the
/// device's.
/// </summary>
public sealed class LocalizationInBuild(PlayerPrefsWrapper prefs, Device device)
{
    // A language that isn't named here shows the English text.
    static readonly Dictionary<string, Dictionary<SystemLanguage, string>> texts = new()
    {
        ["#loading"] = new()
        {
            [English] = "Loading...",
            [Russian] = "Загрузка...",
            [Spanish] = "Cargando...",
            [German] = "Laden...",
            [French] = "Chargement...",
            [Italian] = "Caricamento...",
            [Portuguese] = "Carregando...",
            [Polish] = "Załadunek...",
            [Turkish] = "Yükleniyor...",
            [Japanese] = "読み込み中...",
            [Korean] = "불러오는 중...",
            [ChineseSimplified] = "正在加载...",
            [ChineseTraditional] = "正在載入...",
        },
        ["#preparing"] = new()
        {
            [English] = "Preparing...",
            [Russian] = "Подготовка...",
            [Spanish] = "Preparando...",
            [German] = "Vorbereitung...",
            [French] = "Préparation...",
            [Italian] = "Preparazione...",
            [Portuguese] = "Preparando...",
            [Polish] = "Przygotowywanie...",
            [Turkish] = "Hazırlanıyor...",
            [Japanese] = "準備中...",
            [Korean] = "준비 중...",
            [ChineseSimplified] = "正在准备...",
            [ChineseTraditional] = "正在準備...",
        },
        ["#profile_id"] = new()
        {
            [English] = "Player ID:",
            [Russian] = "Игровой ID:",
            [Spanish] = "ID del jugador:",
            [German] = "Spieler-ID:",
            [French] = "ID du joueur:",
            [Italian] = "ID giocatore:",
            [Portuguese] = "ID do jogador:",
            [Polish] = "ID gracza:",
            [Turkish] = "Oyuncu Kimliği ID:",
            [Japanese] = "プレイヤーID:",
            [Korean] = "플레이어 ID:",
            [ChineseSimplified] = "玩家ID:",
            [ChineseTraditional] = "玩家ID:",
        },
        ["#support_mail_subject"] = new() { [English] = "Emberlyn Game Question" },
        ["#support_mail_body"] = new() { [English] = "\nGame version: {0}\nPlatfrom: {1}\nID: {2}" },
        ["#loading_screen_support_button"] = new()
        {
            [English] = "Support",
            [Russian] = "Поддержка",
            [Spanish] = "Soporte",
            [French] = "Assistance",
            [Italian] = "Supporto",
            [Portuguese] = "Suporte",
            [Polish] = "Wsparcie",
            [Turkish] = "Destek",
            [Japanese] = "サポート",
            [Korean] = "지원",
            [ChineseSimplified] = "支持",
            [ChineseTraditional] = "支持",
        },
        ["#server_error"] = new()
        {
            [English] = "Server error. Please contact support.",
            [Russian] = "Серверная ошибка. Пожалуйста, обратитесь в техподдержу.",
            [Spanish] = "Error del servidor. Póngase en contacto con el soporte.",
            [German] = "Serverfehler. Bitte kontaktieren Sie den Support.",
            [French] = "Erreur du serveur. Veuillez contacter le support.",
            [Italian] = "Errore del server. Contatta l'assistenza.",
            [Portuguese] = "Erro no servidor. Entre em contato com o suporte.",
            [Polish] = "Błąd serwera. Skontaktuj się z pomocą techniczną.",
            [Turkish] = "Sunucu hatası. Lütfen destek ekibiyle iletişime geçin.",
            [Japanese] = "サーバーエラーが発生しました。サポート窓口までご連絡ください。",
            [Korean] = "서버 오류가 발생했습니다. 지원팀에 문의해 주세요.",
            [ChineseSimplified] = "服务器错误。请联系支持。",
            [ChineseTraditional] = "伺服器錯誤。請聯絡支援。",
        },
        ["#network_error"] = new()
        {
            [English] = "Internet connection error. Please check your internet connection. If the problem persists, please contact support.",
            [Russian] = "Ошибка интернет соединения. Пожалуйста, проверьте ваше интернет соединение, если проблема сохраняется обратитесь в техподдерджку.",
            [Spanish] = "Error de conexión a internet. Por favor, compruebe su conexión a internet. Si el problema persiste, póngase en contacto con el servicio de asistencia.",
            [German] = "Internetverbindungsfehler. Bitte überprüfen Sie Ihre Internetverbindung. Sollte das Problem weiterhin bestehen, wenden Sie sich bitte an den Support.",
            [French] = "Erreur de connexion Internet. Veuillez vérifier votre connexion. Si le problème persiste, veuillez contacter l'assistance.",
            [Italian] = "Errore di connessione a Internet. Verifica la tua connessione a Internet. Se il problema persiste, contatta l'assistenza.",
            [Portuguese] = "Erro de conexão com a internet. Verifique sua conexão com a internet. Se o problema persistir, entre em contato com o suporte.",
            [Polish] = "Błąd połączenia internetowego. Sprawdź połączenie internetowe. Jeśli problem będzie się powtarzał, skontaktuj się z pomocą techniczną.",
            [Turkish] = "İnternet bağlantısında hata oluştu. Lütfen internet bağlantınızı kontrol edin. Sorun devam ederse, lütfen destek ekibiyle iletişime geçin.",
            [Japanese] = "インターネット接続エラーが発生しました。インターネット接続をご確認ください。問題が解決しない場合は、サポートにお問い合わせください。",
            [Korean] = "인터넷 연결 오류가 발생했습니다. 인터넷 연결 상태를 확인해 주세요. 문제가 지속될 경우 고객 지원팀에 문의해 주세요.",
            [ChineseSimplified] = "网络连接错误。请检查您的网络连接。如果问题仍然存在，请联系客服。",
            [ChineseTraditional] = "網路連線錯誤。請檢查您的網路連線。如果問題仍然存在，請聯絡客服。",
        },
        ["#no_room_error"] = new()
        {
            [English] = "There is no room left in {0}. Free some space on that disk: the game then goes on by itself, and nothing is lost.",
            [Russian] = "В {0} не осталось места. Освободите место на этом диске: игра сама продолжится, и ничего не пропадёт.",
            [Spanish] = "No queda espacio en {0}. Libera espacio en ese disco: el juego seguirá solo y no se perderá nada.",
            [German] = "In {0} ist kein Platz mehr. Schaffe Platz auf diesem Laufwerk: Dann geht das Spiel von selbst weiter, und nichts ist verloren.",
            [French] = "Il n'y a plus de place dans {0}. Libérez de l'espace sur ce disque : le jeu reprendra tout seul et rien ne sera perdu.",
            [Italian] = "Non c'è più spazio in {0}. Libera spazio su quel disco: il gioco riprenderà da solo e niente andrà perso.",
            [Portuguese] = "Não há mais espaço em {0}. Libere espaço nesse disco: o jogo continua sozinho e nada se perde.",
            [Polish] = "W {0} nie ma już miejsca. Zwolnij miejsce na tym dysku: gra ruszy dalej sama i nic nie przepadnie.",
            [Turkish] = "{0} içinde yer kalmadı. Bu diskte yer aç: oyun kendiliğinden devam eder ve hiçbir şey kaybolmaz.",
            [Japanese] = "{0} に空き容量がありません。ディスクの空きを作ってください。ゲームは自動で再開し、何も失われません。",
            [Korean] = "{0}에 남은 공간이 없습니다. 디스크 공간을 비워 주세요. 게임은 저절로 이어지고 아무것도 사라지지 않습니다.",
            [ChineseSimplified] = "{0} 没有剩余空间了。请在该磁盘上腾出空间：游戏会自动继续，什么都不会丢失。",
            [ChineseTraditional] = "{0} 沒有剩餘空間了。請在該磁碟上騰出空間：遊戲會自動繼續，什麼都不會遺失。",
        },
        ["#no_browser"] = new()
        {
            [English] = "No web browser opened. Install or choose one in your system's settings, then try again.",
            [Russian] = "Браузер не открылся. Установите его или выберите в настройках системы и попробуйте снова.",
            [Spanish] = "No se abrió ningún navegador. Instala o elige uno en los ajustes del sistema e inténtalo de nuevo.",
            [German] = "Es hat sich kein Browser geöffnet. Installiere einen oder wähle ihn in den Systemeinstellungen und versuch es noch einmal.",
            [French] = "Aucun navigateur ne s'est ouvert. Installez-en un ou choisissez-le dans les réglages du système, puis réessayez.",
            [Italian] = "Non si è aperto nessun browser. Installane uno o sceglilo nelle impostazioni di sistema, poi riprova.",
            [Portuguese] = "Nenhum navegador abriu. Instale ou escolha um nas configurações do sistema e tente de novo.",
            [Polish] = "Nie otworzyła się żadna przeglądarka. Zainstaluj ją lub wybierz w ustawieniach systemu i spróbuj ponownie.",
            [Turkish] = "Hiçbir tarayıcı açılmadı. Bir tane kur veya sistem ayarlarından seç, sonra tekrar dene.",
            [Japanese] = "ブラウザが開きませんでした。インストールするか、システムの設定で選んでから、もう一度お試しください。",
            [Korean] = "브라우저가 열리지 않았습니다. 설치하거나 시스템 설정에서 선택한 뒤 다시 시도해 주세요.",
            [ChineseSimplified] = "没有浏览器打开。请安装或在系统设置中选择一个，然后重试。",
            [ChineseTraditional] = "沒有瀏覽器開啟。請安裝或在系統設定中選擇一個，然後重試。",
        },
        ["#no_browser_address"] = new()
        {
            [English] = "No web browser opened. The address has been copied, so you can open it elsewhere:",
            [Russian] = "Браузер не открылся. Адрес скопирован, его можно открыть в другом месте:",
            [Spanish] = "No se abrió ningún navegador. La dirección está copiada para que la abras en otro sitio:",
            [German] = "Es hat sich kein Browser geöffnet. Die Adresse ist kopiert, du kannst sie anderswo öffnen:",
            [French] = "Aucun navigateur ne s'est ouvert. L'adresse est copiée, vous pouvez l'ouvrir ailleurs :",
            [Italian] = "Non si è aperto nessun browser. L'indirizzo è copiato, puoi aprirlo altrove:",
            [Portuguese] = "Nenhum navegador abriu. O endereço foi copiado para você abrir em outro lugar:",
            [Polish] = "Nie otworzyła się żadna przeglądarka. Adres jest skopiowany, możesz otworzyć go gdzie indziej:",
            [Turkish] = "Hiçbir tarayıcı açılmadı. Adres kopyalandı, başka bir yerde açabilirsin:",
            [Japanese] = "ブラウザが開きませんでした。アドレスをコピーしたので、別の場所で開けます：",
            [Korean] = "브라우저가 열리지 않았습니다. 주소를 복사했으니 다른 곳에서 열 수 있습니다:",
            [ChineseSimplified] = "没有浏览器打开。地址已复制，您可以在别处打开：",
            [ChineseTraditional] = "沒有瀏覽器開啟。網址已複製，您可以在別處開啟：",
        },
        ["#session_expired_error"] = new()
        {
            [English] = "You have signed in on another device. This session has been closed. Please reload the game.",
            [Russian] = "Вы вошли в игру на другом устройстве. Эта сессия была закрыта. Пожалуйста, перезагрузите игру.",
            [Spanish] = "Has iniciado sesión en otro dispositivo. Esta sesión se ha cerrado. Vuelve a cargar el juego.",
            [German] = "Du hast dich auf einem anderen Gerät angemeldet. Diese Sitzung wurde beendet. Bitte lade das Spiel neu.",
            [French] = "Vous vous êtes connecté sur un autre appareil. Cette session a été fermée. Veuillez recharger le jeu.",
            [Italian] = "Hai effettuato l'accesso su un altro dispositivo. Questa sessione è stata chiusa. Ricarica il gioco.",
            [Portuguese] = "Você entrou em outro dispositivo. Esta sessão foi encerrada. Recarregue o jogo.",
            [Polish] = "Zalogowano się na innym urządzeniu. Ta sesja została zamknięta. Załaduj grę ponownie.",
            [Turkish] = "Başka bir cihazda oturum açtınız. Bu oturum kapatıldı. Lütfen oyunu yeniden yükleyin.",
            [Japanese] = "別のデバイスでログインしました。このセッションは終了しました。ゲームを再読み込みしてください。",
            [Korean] = "다른 기기에서 로그인했습니다. 이 세션은 종료되었습니다. 게임을 다시 불러와 주세요.",
            [ChineseSimplified] = "您已在另一台设备上登录。此会话已关闭。请重新加载游戏。",
            [ChineseTraditional] = "您已在另一台裝置上登入。此工作階段已關閉。請重新載入遊戲。",
        },
        ["#cheater_error"] = new()
        {
            [English] = "You have been flagged as a cheater. If this is a mistake, please contact support.",
            [Russian] = "Вы были помечены как читер. Если это ошибка, пожалуйста, обратитесь в поддержку.",
            [Spanish] = "Has sido marcado como tramposo. Si se trata de un error, ponte en contacto con el soporte.",
            [German] = "Du wurdest als Cheater markiert. Sollte dies ein Fehler sein, wende dich bitte an den Support.",
            [French] = "Vous avez été signalé comme tricheur. S'il s'agit d'une erreur, veuillez contacter l'assistance.",
            [Italian] = "Sei stato segnalato come imbroglione. Se si tratta di un errore, contatta l'assistenza.",
            [Portuguese] = "Você foi marcado como trapaceiro. Se isso for um engano, entre em contato com o suporte.",
            [Polish] = "Zostałeś oznaczony jako oszust. Jeśli to pomyłka, skontaktuj się z pomocą techniczną.",
            [Turkish] = "Hile yapan olarak işaretlendiniz. Bu bir hataysa, lütfen destek ekibiyle iletişime geçin.",
            [Japanese] = "チートプレイヤーとして報告されました。これが誤りである場合は、サポートまでご連絡ください。",
            [Korean] = "치터로 표시되었습니다. 오류인 경우 고객 지원팀에 문의해 주세요.",
            [ChineseSimplified] = "您已被标记为作弊者。如果这是误判，请联系客服。",
            [ChineseTraditional] = "您已被標記為作弊者。如果這是誤判，請聯絡客服。",
        },
    };

    public bool HasKey(string key) => texts.ContainsKey(key);

    /// <summary>The text of a key; an unknown key itself.</summary>
    public string GetTranslation(string key) =>
        !texts.TryGetValue(key, out var found) ? key : found.GetValueOrDefault(LocalizationManager.ChosenLanguage(prefs) ?? device.SystemLanguage, found[English]);

    public string GetTranslation(string key, params object[] args) =>
        LocalizationManager.Format(nameof(LocalizationInBuild), key, GetTranslation(key), args);
}
