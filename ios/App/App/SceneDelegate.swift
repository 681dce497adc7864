import UIKit

// SwiftUI owns the window, and a scene delegate that implements scene(_:openURLContexts:) would take URL delivery
// away from App.swift's .onOpenURL.
class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    private var cover: UIView?

    // The task switcher shows a picture that is taken after this. Nothing is covered before, when the app turns
    // inactive: it does so for the question for the face, too, which would then stand before the cover.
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
