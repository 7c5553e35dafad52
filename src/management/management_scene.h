#pragma once

class Engine;
class Manager;

/// Makes the management scene: its services and all of its screens.
Manager* buildManagementScene(Engine& engine);
