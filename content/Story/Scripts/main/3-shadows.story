# 影の一座

story Main_0103_01_01_00_00  ふるさとの異変
summary 帰ってきた島は、色をうしなっていた。

@scene 色のない草原
@music 24
@enter ミドリ left worried
@enter ネネ right sad
ミドリ (worried): 草の色、こんなにうすかったっけ。
ネネ (sad): うちのお母さん、劇場に行ったきりだって。もう十日も。
ミドリ (wow): 十日も同じお芝居？おしりが四角くなっちゃうよ！
ネネ (worried): 終わらないから、席を立てないの。
ミドリ (angry): 迎えに行こう。道をふさぐ子は、あたしがどかす！

story Main_0103_01_02_00_00  胞子の迷い道
summary 同じ場所へもどる森で、影法師が一座をさそう。

@scene 夜の森
@music 21
@enter コハク left
@enter 影法師 right smile
コハク (worried): この切り株、さっきも見たわ。
@story_voice Stage 3
影法師 (smile): ぐるぐる、ぐるぐる。道が終わらなければ、着かなくてすむよ。
コハク: あなたは？
影法師: 切られたコマの、影。[a 用語 影法師]行くところがないから、ここにいるの。
コハク (calm): そう。それなら、出口をいっしょに照らしましょう。
影法師 (angry): まぶしいのは、きらい！きのこたち、灯りを消して！

story Main_0103_02_01_00_00  もうひとりのわたし
summary アカネは、自分の影と出会う。
summary 影が見せた初演の記憶には、主役のステラと、その代役だった自分がいた。

@scene 夜の森
@music 21
@enter アカネ left worried
アカネ (worried): みんなー？……はぐれちゃった。[u]さん、手をはなさないでね。
@enter 影法師 right
影法師 (as=アカネの影): みんなー。はぐれちゃった。
@effect アカネ びっくり
アカネ (wow): わたしの声！
影法師 (smile as=アカネの影): わたしは、あなたが忘れたひとコマ。見たい？見ないほうが、楽しく旅ができるよ。
アカネ (worried): ……どうしよう。
? いっしょに見よう -> together
? アカネが決めていい -> herself
= together
アカネ (smile): うん。となりの席に、いてね。
-> memory
= herself
アカネ (angry): 見る。とばしたページがあると、お話がわからなくなるもん。
= memory
@face アカネ calm
@fade_out
---
@leave all
@background 楽屋
@monotone #ffd9a0 #ffe0b0
@fade_in
@music 22
@enter アカネ left
@enter ステラ right smile
(caption): 初演の日。開演の一時間前。
@monotone #ffd9a0 #ffe0b0
ステラ (smile): アカネ、また袖でわたしのせりふ、言ってたでしょう。
@monotone #ffd9a0 #ffe0b0
アカネ (shy): だって代役だもん。出番はなくても、ぜんぶ覚えたいの。
@monotone #ffd9a0 #ffe0b0
ステラ (calm): ……あいたた。急に足が。これは舞台に立てないなあ。
@monotone #ffd9a0 #ffe0b0
アカネ (wow): ステラ、さっき反対の足をおさえてたよ？
@monotone #ffd9a0 #ffe0b0
ステラ (smile): いいから。一度くらい、まんなかの景色を見ておいで。
@fade_out
---
@leave all
@background 劇場
@monotone #ffd9a0 #ffe0b0
@fade_in
@enter ステラ left smile
@enter アカネ right smile
: その夜のアカネは、だれよりもかがやいていた。
@monotone #ffd9a0 #ffe0b0
アカネ (calm): 「どこへも。ここが、わたしの来たかった場所だから」
@leave アカネ
@face ステラ wow
@monotone #ffd9a0 #ffe0b0
: 終幕まで、あとひとこと。袖のステラが、一枚の紙を拾った。
@leave all
@stop_music
@sound 250
@fade_in 0.6 white
(screen L): じょきん。
@scene 夜の森
@music 24
@enter アカネ left sad
@enter 影法師 right
アカネ (sad): ステラ。……どうして忘れてたんだろう。いちばんの友だちなのに。
影法師 (as=アカネの影): 自分の写ったコマも、見つけたぶんは切ったから。わたしも、そのひとコマ。
アカネ (wow): じゃあ、仮面の座長は……。
アカネ (cry): わたしが主役を取ったから？だから怒って、お芝居をこわしたの？
影法師 (calm as=アカネの影): わたしに写っているのは、姿だけ。気持ちまでは、わからない。
@vanish 影法師
---
@enter スミレ right
スミレ: こんなとこにいた。……ひどい顔だね。
アカネ (sad): スミレ。六人目、いたよ。紙を一枚拾って、それで……。わたし、あやまらなくちゃ。
スミレ (think worried): 一枚の紙。工房の注文書。……あやまるのは、たぶん、そこじゃない。
スミレ (smile): なら、顔をふきな。主役の再会は、きれいな顔でやるもんだ。

story Main_0103_02_02_00_00  影たちのリハーサル
summary 風車の丘で、一座そっくりの影たちが、同じ場面をくり返している。

@scene 色のない草原
@music 21
@enter アオイ left
@enter ミドリ right
ミドリ (wow): あたしたちがいる！しかも、せりふをまちがえない！
アオイ: 同じ場面を、千回くり返しているのです。
ミドリ (worried): あっちのほうが、上手じゃない？
アオイ (calm): ええ。ですが、つぎに何をするか、全部わかります。
アオイ (smile): あなたが何をするかは、私にも、わかりません。
ミドリ (smile): それ、ほめてるよね！

story Main_0103_03_01_00_00  灯台に立つ幻
summary 灯台で待っていたのは、アオイ自身の影だった。影は、幕を下ろすなと言う。

@scene 色のない灯台
@music 21
@enter アオイ left
@enter 影法師 right calm
影法師 (calm as=アオイの影): 交代の時間です、アオイ。幕は、私が預かります。
アオイ (angry): お断りします。幕を下ろすのは、私の役目です。
影法師 (sad as=アオイの影): あなたが幕を下ろせば、あの子は止まります。
@stop_music
アオイ (wow): ……あの子、とは。
@music 24
@enter スミレ right sad
スミレ (sad): 工房の注文書さ。「一公演かぎり」の代役。……アカネのことだ。
スミレ (calm): 外れてほしい推理なんて、はじめてだよ。
アオイ (angry): 幕を下ろすかどうか、影には聞きません。/……いつか、アカネに聞きます。

story Main_0103_03_02_00_00  奪われた劇場
summary アカネは、仮面の座長を本当の名前で呼ぶ。

@scene 闇の劇場
@music 23
@enter アカネ left
@enter 仮面の座長 right
仮面の座長: ようこそ。ここでは幕は下りない。きみの席も、用意してあるよ。
アカネ (sad): ステラ。
@effect 仮面の座長 ぶるぶる
仮面の座長 (wow): ……その名前は、切ったはずなのに。
アカネ (cry): ごめんね。わたしが、あなたの役を取ったから。
仮面の座長 (sad): ちが……。
仮面の座長 (angry): ……そうだよ。だから、きみには二度と演じさせない。

story Main_0103_03_02_20_00  奪われた劇場
summary 影の一座が、最後の幕を守る。

@show_bg off
@enter スミレ left pose=1
@enter コハク right pose=1
スミレ (angry): 悪役のアタシが保証するよ。さっきのは、へたなうそだ。
コハク (angry): 客席の灯りをつけるわ。みんな、おうちへ帰る時間よ！

story Main_0103_03_02_01_00  奪われた劇場
summary 劇場は取りもどした。ステラは初演のフィルムを持って、雲の下へ去る。

@scene 劇場
@music 22
@enter ネネ right smile
@enter アカネ left
ネネ (smile): お母さん、起きたよ！おしりも、まるいままだった！
アカネ (sad): よかった。……ステラは？
@enter ゲンゾウ right
ゲンゾウ (sad): 初演の最後のひとコマを持って、海のはてへ飛んでいった。
ゲンゾウ: あれが最初の切り口じゃ。つながんかぎり、空は元にもどらん。
アカネ (angry): 行くよ。まだ、最後のせりふを言ってないもん。
@leave all
(title L): 第一章/消えた星をさがして/[f 1]幕間[f]
