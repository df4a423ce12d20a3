#include "platform/login_view.h"

#include "shell/scene_manager.h"

namespace quenza {

LoginView* loginView() { return sceneManager().find<LoginView>(SCENE::Lobby); }

}  // namespace quenza
