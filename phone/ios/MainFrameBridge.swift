
/// Other sites' pages are shown in frames. Only the app's own page may call the phone, as it is on Android.
class MainFrameBridgeViewController: CAPBridgeViewController, WKScriptMessageHandler {
    override func capacitorDidLoad() {
        let messages = webView?.configuration.userContentController
        messages?.removeScriptMessageHandler(forName: "bridge")
        messages?.add(self, name: "bridge")
    }

    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        (webView?.navigationDelegate as? WKScriptMessageHandler)?.userContentController(userContentController, didReceive: message)
    }
}
