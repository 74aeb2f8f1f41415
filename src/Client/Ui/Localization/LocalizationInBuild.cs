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
