import UIKit

// SwiftUI owns the window. A scene delegate that implements scene(_:openURLContexts:) would receive the links instead
// of .onOpenURL in App.swift.
class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    private var cover: UIView?

    // The task switcher takes its picture after this. Covering the window earlier, when the app becomes inactive, would
    // also cover it behind a Face ID prompt.
    func sceneDidEnterBackground(_ scene: UIScene) {
        guard let scene = scene as? UIWindowScene,
              let window = scene.keyWindow ?? scene.windows.first,
              let cover = UIStoryboard(name: "LaunchScreen", bundle: nil).instantiateInitialViewController()?.view
        else { return }
        cover.frame = window.bounds
        cover.autoresizingMask = [.flexibleWidth, .flexibleHeight]
        window.addSubview(cover)
        self.cover = cover
    }

    func sceneWillEnterForeground(_ scene: UIScene) {
        cover?.removeFromSuperview()
    }
}
